namespace Stage;

/// A text that a template names by its key. Each copy of the template gets it in the language of the moment; later copies take what it has become.
sealed class Translated(Member member, string key) : Trait
{
    public override Member Target => member;

    public override void Copy(Component from, Component to, Twins twins) =>
        member.Set(to, from.Object.IsTemplate ? Templates.Translate(key) : member.Get(from));
}
