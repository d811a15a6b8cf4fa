using Stage;

/// Templates that a test provides as text. Others come from the source behind, if there is one.
sealed class TemplateTexts(params (string Path, string Text)[] files) : ITemplateSource
{
    public ITemplateSource? Behind { get; init; }

    public string? Read(string path) => files.FirstOrDefault(file => file.Path == path).Text ?? Behind?.Read(path);
    public IEnumerable<string> Paths => files.Select(static file => file.Path).Concat(Behind?.Paths ?? []);
}
