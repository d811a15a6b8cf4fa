using System.Collections;
using System.Globalization;
using Stage;

namespace Hollyrest;

/// Plays the game in its own window, for developers and tests: whatever it taps, a player could have tapped.
///   tap NAME       what has this name or shows this text, once it is there and stands still
///   wait SECONDS
///   shot FILE      what the window shows
///   monkey SECONDS taps whatever can be pressed, in a hurry
///   quit
sealed class Hands : Component
{
    /// For something to appear.
    const double Patience = 60;

    const int Finger = 9;

    public static void Play(IReadOnlyList<string> lines) => new SceneObject("hands").Add<Hands>().Run(PlayAll(lines));

    static IEnumerator PlayAll(IReadOnlyList<string> lines)
    {
        foreach (string line in lines)
        {
            string[] words = line.Split(' ', 2);
            string rest = words.ElementAtOrDefault(1) ?? "";
            yield return words[0] switch
            {
                "tap" => TapOnce(rest),
                "wait" => Wait.RealSeconds(Number(rest)),
                "monkey" => Monkey(Number(rest)),
                _ => null,
            };
            if (words[0] == "shot") Window.Save(rest);
            else if (words[0] == "quit") Loop.Quit();
            else if (words[0] is not ("tap" or "wait" or "monkey")) DebugMenu.Do(line);
            yield return null;
        }
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    static IEnumerator TapOnce(string name)
    {
        double end = Loop.UnscaledNow + Patience;
        Button? found;
        while ((found = Reachable().FirstOrDefault(one => IsCalled(one, name))) is null)
        {
            if (Loop.UnscaledNow > end)
            {
                Output.Error($"Nothing called \"{name}\" can be tapped on {CanvasManager.Top?.Name}.");
                Environment.Exit(1);
            }
            yield return null;
        }
        yield return Tap(found);
    }

    static IEnumerator Tap(Button button)
    {
        Output.Info($"tap {button.Object}");
        var at = button.Rectangle.WorldArea.Center;
        Pointers.Press(Finger, at);
        yield return Wait.RealSeconds(0.08);
        Pointers.Release(Finger, at);
        yield return null;
    }

    static bool IsCalled(Button button, string name) => button.Name == name || button.Object.AllBelow<Label>().Any(label => label.Text == name);

    /// Nothing lies above their middle, and nothing under way keeps them from being pressed.
    static IEnumerable<Button> Reachable() => Scene.All<Button>().Where(static button => button.CanReact && IsOnTop(button));

    static bool IsOnTop(Button button) => Pointers.At(button.Rectangle.WorldArea.Center) is { } hit && hit.Above<Button>() == button;

    static IEnumerator Monkey(double seconds)
    {
        var dice = new Random();
        // By the clock on the wall: on a slow machine the game's own goes slower.
        for (var watch = System.Diagnostics.Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds;)
        {
            Button[] all = [.. Reachable()];
            if (all.Length == 0 || dice.Next(12) == 0) EventManager.Invoke(InputEvent.OnBackPressed);
            else yield return Tap(all[dice.Next(all.Length)]);
            yield return Wait.RealSeconds(dice.NextDouble() * 0.6);
        }
    }
}
