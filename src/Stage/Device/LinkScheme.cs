using System.ComponentModel;
using System.Diagnostics;
using Microsoft.Win32;

namespace Stage;

/// Registers the game's URL scheme for the current user, so that the system opens deep links with this program. On macOS only an app bundle can do that.
public static class LinkScheme
{
    const string WindowsClassesKey = @"HKEY_CURRENT_USER\Software\Classes";

    static string DesktopEntryFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "applications");

    /// To be called at every start, since the program may have been moved.
    public static void Register(string scheme, string program)
    {
        try
        {
            if (OperatingSystem.IsWindows())
            {
                Registry.SetValue($@"{WindowsClassesKey}\{scheme}", "URL Protocol", "");
                Registry.SetValue($@"{WindowsClassesKey}\{scheme}\shell\open\command", "", $"\"{program}\" \"%1\"");
            }
            else if (OperatingSystem.IsLinux()) Enter(scheme, program);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or Win32Exception)
        {
            Output.Info($"The system doesn't learn whose {scheme}:// is: {exception.Message}");
        }
    }

    static void Enter(string scheme, string program)
    {
        string file = $"{scheme}.desktop", place = Path.Combine(DesktopEntryFolder, file), entry = $"""
            [Desktop Entry]
            Type=Application
            Name={Product.Name}
            Exec={Quote(program)} %u
            MimeType=x-scheme-handler/{scheme};
            NoDisplay=true

            """;
        if (File.Exists(place) && File.ReadAllText(place) == entry) return;
        AtomicFile.Write(place, entry);
        try { using var known = Process.Start("xdg-mime", ["default", file, $"x-scheme-handler/{scheme}"]); }
        catch
        {
            // Without this entry the next start tries again, when xdg-mime may be installed.
            File.Delete(place);
            throw;
        }
    }

    /// Quotes a path for a desktop entry, where escaping applies twice: to the argument, and to the value that contains it. Paths that don't need quotes get
    /// none, because xdg-open can't find quoted programs when it reads the entry itself.
    static string Quote(string program) => program.AsSpan().IndexOfAny(" \t\n\"'\\><~|&;$*?#()`%") < 0 ? program : $"\"{string.Concat(program.Select(Escape))}\"";

    static string Escape(char sign) => sign switch { '\\' => @"\\\\", '"' or '`' or '$' => $@"\\{sign}", '%' => "%%", _ => $"{sign}" };
}
