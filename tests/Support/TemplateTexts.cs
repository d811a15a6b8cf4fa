using Stage;

/// Templates that a test writes itself.
sealed class TemplateTexts(params (string Path, string Text)[] files) : ITemplateSource
{
    public string? Read(string path) => files.FirstOrDefault(file => file.Path == path).Text;
    public IEnumerable<string> Paths => files.Select(file => file.Path);
}
