using System.Collections;
using System.Reflection;

namespace Hollyrest;

/// Shows developers at once what they write: a template that changes beside the source is taken over, and what is open is made anew.
public class LiveTemplates : Component
{
    const double Pause = 0.5;

    string source = "", copies = "";

    /// Only a debug build knows where its source is.
    public static void Begin()
    {
        var facts = typeof(LiveTemplates).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>();
        string? folder = facts.FirstOrDefault(static one => one.Key == "Source")?.Value;
        if (Directory.Exists(folder)) Watch(folder, Folders.Resources);
    }

    public static void Watch(string source, string copies)
    {
        var watch = new SceneObject(nameof(LiveTemplates)) { Persistent = true }.Add<LiveTemplates>();
        (watch.source, watch.copies) = (source, copies);
        watch.Run(watch.LookAround());
    }

    IEnumerator LookAround()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Pause);
            // Hundreds of files take longer than a frame.
            var look = Task.Run(TakeOver);
            yield return look;
            if (!look.Result) continue;
            Templates.Forget();
            CanvasManager.Instance?.Renew();
        }
    }

    bool TakeOver()
    {
        try
        {
            var changed = Changed().ToList();
            foreach (var (from, to) in changed) WholeFile.Write(to, File.ReadAllBytes(from));
            return changed.Count > 0;
        }
        // Someone is still writing: the next look finds it.
        catch (IOException) { return false; }
    }

    /// The build leaves copies of its own among the source.
    IEnumerable<(string From, string To)> Changed() =>
        from file in Directory.EnumerateFiles(source, "*.xml", SearchOption.AllDirectories)
        let path = Path.GetRelativePath(source, file)
        where path.Split(Path.DirectorySeparatorChar)[0] is not ("bin" or "obj")
        let copy = Path.Combine(copies, path)
        where File.GetLastWriteTimeUtc(file) > File.GetLastWriteTimeUtc(copy)
        select (file, copy);
}
