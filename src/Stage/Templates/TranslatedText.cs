namespace Stage;

/// A text that a template names by its translation key. A copy of the template gets the text in the current language, and a copy of that copy its current text.
sealed class TranslatedText(Member member, string key) : Trait
{
    public override Member Target => member;

    public override void Copy(Component from, Component to, CloneMap clones) =>
        member.Set(to, from.Object.IsTemplate ? Templates.Translate(key) : member.Get(from));
}
