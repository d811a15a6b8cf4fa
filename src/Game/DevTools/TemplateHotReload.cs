using System.Collections;
using System.Reflection;

namespace Hollyrest;

/// Hot reload of templates: copies those that have changed in the source folder into the running build, and rebuilds all open screens and popups.
public class TemplateHotReload : Component
{
    const double Pause = 0.5;

    string source = "", copies = "";

    /// Only a debug build knows where its source is.
    public static void Begin()
    {
        var facts = typeof(TemplateHotReload).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>();
        string? folder = facts.FirstOrDefault(static one => one.Key == "Source")?.Value;
        if (Directory.Exists(folder)) Watch(folder, Folders.Resources);
    }

    public static void Watch(string source, string copies)
    {
        var watch = new SceneObject(nameof(TemplateHotReload)) { Persistent = true }.Add<TemplateHotReload>();
        (watch.source, watch.copies) = (source, copies);
        watch.Run(watch.WatchTemplates());
    }

    IEnumerator WatchTemplates()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Pause);
            // Hundreds of files take longer than a frame.
            var look = Task.Run(CopyChangedFiles);
            yield return look;
            if (!look.Result) continue;
            Templates.Forget();
            CanvasManager.Instance?.RecreateOpenPanels();
        }
    }

    bool CopyChangedFiles()
    {
        try
        {
            var changed = Changed().ToList();
            foreach (var (from, to) in changed) AtomicFile.Write(to, File.ReadAllBytes(from));
            return changed.Count > 0;
        }
        // The file is still being written. The next pass copies it.
        catch (IOException) { return false; }
    }

    /// Templates that are newer than their copies. The build's own output in bin and obj is skipped.
    IEnumerable<(string From, string To)> Changed() =>
        from file in Directory.EnumerateFiles(source, "*.xml", SearchOption.AllDirectories)
        let path = Path.GetRelativePath(source, file)
        where path.Split(Path.DirectorySeparatorChar)[0] is not ("bin" or "obj")
        let copy = Path.Combine(copies, path)
        where File.GetLastWriteTimeUtc(file) > File.GetLastWriteTimeUtc(copy)
        select (file, copy);
}
