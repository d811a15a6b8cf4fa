using System.Text.Json;

namespace Tollmere.Pipeline.Tests;

/// What a check of the content has found. The log shows it on one line, and debug builds keep it among their data.
public sealed class ErrorReport
{
    const string kSaveDirectory = "reports";

    static readonly JsonSerializerOptions written = new() { IncludeFields = true };

    public string name = "";
    public string? info;

    /// Milliseconds.
    public long time;
    public int checkedCount;
    public int errorsCount;
    public List<string> errors = [];

    string savePath => Path.Combine(Folders.Data, kSaveDirectory, name.TrimEnd(':') + ".json");

    public void SaveAndPrint()
    {
        if (BuildSettings.IsDebugBuild) WholeFile.Write(savePath, ToString());
        Log.LogChannel(this, Log.Channel.Debug);
    }

    public override string ToString() => JsonSerializer.Serialize(this, written);
}
