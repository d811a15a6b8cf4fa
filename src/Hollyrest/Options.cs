using System.Globalization;
using Stage;

namespace Hollyrest;

/// What the command line asks for.
sealed record Options(int Width, int Height, Shot? Shot)
{
    const string Usage = """
        Hollyrest [--size WIDTHxHEIGHT] [--shot FILE [--after SECONDS]]
          --size    the window's size in pixels
          --shot    saves what the window shows, then quits
          --after   how many seconds the window has been open by then (2)
        """;

    public static bool TryRead(string[] args, out Options options)
    {
        var (width, height) = Window.Fitting(750f / 1624);
        string? shot = null;
        double after = 2;
        options = null!;
        for (int i = 0; i < args.Length; i++)
        {
            string value = i + 1 < args.Length ? args[i + 1] : "";
            bool understood = args[i] switch
            {
                "--size" => value.Split('x') is [var w, var h] && int.TryParse(w, out width) && int.TryParse(h, out height) && width > 0 && height > 0,
                "--shot" => (shot = value).Length > 0,
                "--after" => double.TryParse(value, CultureInfo.InvariantCulture, out after) && after >= 0,
                _ => false,
            };
            if (!understood)
            {
                Console.Error.WriteLine(args[i] is "--help" or "-h" ? Usage : $"\"{args[i]} {value}\" isn't understood.\n{Usage}");
                return false;
            }
            i++;
        }
        options = new(width, height, shot is null ? null : new(shot, after));
        return true;
    }
}
