namespace Hollyrest;

/// Looks for some words in every template, and in the texts and settings beside them.
public static class TemplateSearcher
{
    static readonly string[] kinds = ["*.xml", "*.json"];

    public static void Search(string? searchTerm)
    {
        if (string.IsNullOrEmpty(searchTerm)) return;
        Log.LogChannel("[TemplateSearcher] Searching for " + searchTerm);
        var files = kinds.SelectMany(static kind => Directory.EnumerateFiles(Folders.Resources, kind, SearchOption.AllDirectories));
        foreach (string file in files.Where(file => File.ReadAllText(file).Contains(searchTerm)))
            Log.LogChannel($"    <color=green>FOUND:</color> {Path.GetRelativePath(Folders.Resources, file)}");
        Log.LogChannel("[TemplateSearcher] FINISHED");
    }
}
