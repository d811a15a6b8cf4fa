using System.Text.Json;

namespace Tollmere.Pipeline.Tests;

/// Result of a check of the content. Logged as one line of JSON; debug builds also save it in the data folder.
public sealed class ErrorReport
{
    const string kSaveDirectory = "reports";

    static readonly JsonSerializerOptions written = new() { IncludeFields = true };

    public string name = "";
    public string? info;

    /// Duration in milliseconds.
    public long time;
    public int checkedCount;
    public int errorsCount;
    public List<string> errors = [];

    string savePath => Path.Combine(Folders.Data, kSaveDirectory, name.TrimEnd(':') + ".json");

    public void SaveAndPrint()
    {
        if (BuildSettings.IsDebugBuild) AtomicFile.Write(savePath, ToString());
        Log.LogChannel(this, Log.Channel.Debug);
    }

    public override string ToString() => JsonSerializer.Serialize(this, written);
}
