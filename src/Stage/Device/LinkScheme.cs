using System.ComponentModel;
using System.Diagnostics;
using Microsoft.Win32;

namespace Stage;

/// Tells the system that links of the game's own kind are for this program. It belongs to the player's account alone,
/// and a Mac only learns it from an app's bundle.
public static class LinkScheme
{
    const string AppsOfWindows = @"HKEY_CURRENT_USER\Software\Classes";

    static string Apps => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "applications");

    /// Each start may come from another place.
    public static void Register(string scheme, string program)
    {
        try
        {
            if (OperatingSystem.IsWindows())
            {
                Registry.SetValue($@"{AppsOfWindows}\{scheme}", "URL Protocol", "");
                Registry.SetValue($@"{AppsOfWindows}\{scheme}\shell\open\command", "", $"\"{program}\" \"%1\"");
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
        string file = $"{scheme}.desktop", place = Path.Combine(Apps, file), entry = $"""
            [Desktop Entry]
            Type=Application
            Name={Product.Name}
            Exec={Quote(program)} %u
            MimeType=x-scheme-handler/{scheme};
            NoDisplay=true

            """;
        if (File.Exists(place) && File.ReadAllText(place) == entry) return;
        WholeFile.Write(place, entry);
        try { using var known = Process.Start("xdg-mime", ["default", file, $"x-scheme-handler/{scheme}"]); }
        catch
        {
            // A later start may find the program that has to know.
            File.Delete(place);
            throw;
        }
    }

    /// As desktop entries want it: once for the argument, and once more for the value that it stands in.
    /// xdg-open, where it reads them itself, only finds programs without quotes.
    static string Quote(string program) => program.AsSpan().IndexOfAny(" \t\n\"'\\><~|&;$*?#()`%") < 0 ? program : $"\"{string.Concat(program.Select(Escape))}\"";

    static string Escape(char sign) => sign switch { '\\' => @"\\\\", '"' or '`' or '$' => $@"\\{sign}", '%' => "%%", _ => $"{sign}" };
}
