using System.Collections;
using System.Globalization;
using SharedModel;
using Stage;

namespace Hollyrest;

/// Plays the game in its own window, for developers and tests: whatever it taps, a player could have tapped.
///   tap NAME       what Find knows by this name, once it is there and stands still
///   each NAME      the same again and again, for as long as there is one
///   expect NAME    the same is there, and isn't tapped
///   read NAME      tells what is written there
///   garden         puts what the picker offers first where a wish or an empty slot asks for it
///   back           presses Escape
///   hurry TIMES    taps from now on so often, quickly, on whatever lies there by then
///   wait SECONDS
///   shot FILE      what the window shows
///   toll MS        tells from now on which frames take longer, and what taps cost
///   monkey SECONDS taps whatever can be pressed, in a hurry, and tells what that cost
///   quit
sealed class Hands : Component
{
    /// For something to appear.
    const double Patience = 60;

    /// A tap that led nowhere is tried again, as players do.
    const double Doubt = 8;

    /// After which nothing more of the kind is expected.
    const double Pause = 4;

    const int Finger = 9, MostFilters = 5;

    static readonly Dictionary<string, List<string>> spoken = [];
    static string? lastTapped;
    static Toll? toll;
    static double times = 1;

    public static void Play(IReadOnlyList<string> lines) => new SceneObject("hands").Add<Hands>().Run(PlayAll(lines));

    static IEnumerator PlayAll(IReadOnlyList<string> lines)
    {
        foreach (string line in lines)
        {
            yield return Do(line);
            yield return null;
        }
    }

    /// Returns what to wait for.
    static object? Do(string line)
    {
        string[] words = line.Split(' ', 2);
        string rest = words.ElementAtOrDefault(1) ?? "";
        switch (words[0])
        {
            case "tap": return TapOnce(rest);
            case "expect": return Await(rest, static _ => { });
            case "read": return Await(rest, one => Output.Info($"read {rest}: {string.Join(" | ", one.AllBelow<Label>().Select(static label => label.Text))}"));
            case "garden": return Furnish();
            case "each": return TapEach(rest);
            case "wait": return Wait.RealSeconds(Number(rest));
            case "toll": (toll ??= new SceneObject("toll").Add<Toll>()).TooLong = TimeSpan.FromMilliseconds(Number(rest)); break;
            case "monkey": return Monkey(Number(rest));
            case "back": GoBack(); break;
            case "hurry": times = Number(rest); break;
            case "shot": Window.Save(rest); break;
            case "quit": Loop.Quit(); break;
            default: DebugMenu.Do(line); break;
        }
        return null;
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    static IEnumerator TapOnce(string name)
    {
        SceneObject? found = null;
        yield return Await(name, one => found = one);
        yield return Tap(found!);
        lastTapped = name;
    }

    static IEnumerator Await(string name, Action<SceneObject> then)
    {
        double begun = Loop.UnscaledNow, doubt = begun + Doubt;
        SceneObject? found;
        while ((found = Find(name)) is null && Loop.UnscaledNow < begun + Patience)
        {
            yield return null;
            if (Loop.UnscaledNow < doubt) continue;
            doubt += Doubt;
            if (lastTapped is not null && Find(lastTapped) is { } last) yield return Tap(last);
        }
        if (found is null)
        {
            Output.Error($"There is no \"{name}\" on {CanvasManager.Top?.Name}.");
            Environment.Exit(1);
        }
        then(found);
    }

    static IEnumerator Furnish()
    {
        bool hasWishes = Scene.All<RequirementButton>().Any();
        for (double end = Loop.UnscaledNow + Pause; Loop.UnscaledNow < end;)
        {
            yield return null;
            // Wishes can be read only while no slot is chosen.
            var wish = Scene.All<RequirementButton>().FirstOrDefault(static one => !one.Complete && IsOnTop(one.Object));
            var next = wish?.Object ?? Scene.All<SpawnerIcon>().FirstOrDefault(static icon => icon is { IsRequired: true, ItemId: 0 } && IsOnTop(icon.Object))?.Object;
            if (next is null) continue;
            yield return Tap(next);
            yield return Wait.RealSeconds(1);
            lastTapped = null;
            yield return TapOnce(nameof(ItemButton));
            yield return Wait.RealSeconds(1);
            // Without any filter the slot is left, too, and the wishes come back.
            for (int tries = 0; hasWishes && tries < MostFilters && Scene.All<SearchBarFilterButton>().LastOrDefault(static one => IsOnTop(one.Object)) is { } filter; tries++)
            {
                yield return Tap(filter.Object);
                yield return Wait.RealSeconds(0.7);
            }
            end = Loop.UnscaledNow + Pause;
        }
        lastTapped = null;
    }

    static IEnumerator TapEach(string name)
    {
        for (double end = Loop.UnscaledNow + Pause; Loop.UnscaledNow < end;)
        {
            yield return null;
            if (Find(name) is not { } found) continue;
            yield return Tap(found);
            end = Loop.UnscaledNow + Pause;
        }
    }

    static IEnumerator Tap(SceneObject on)
    {
        Output.Info($"tap {on}");
        var at = on.Rectangle!.WorldArea.Center;
        for (int tap = 0; tap < times; tap++)
        {
            if (tap > 0) yield return Wait.RealSeconds(0.03 + Random.Shared.NextDouble() * 0.12);
            Pointers.Press(Finger, at);
            yield return Wait.RealSeconds(0.05);
            Pointers.Release(Finger, at);
        }
        toll?.Cause = $"{on} on {CanvasManager.Top?.Name}";
        yield return null;
    }

    static void GoBack()
    {
        toll?.Cause = $"back on {CanvasManager.Top?.Name}";
        EventManager.Invoke(InputEvent.OnBackPressed);
    }

    /// A button by its name or words, a view by its class, or whatever the tutorial calls so.
    static SceneObject? Find(string name) =>
        Buttons().Select(static button => button.Object).Concat(Scene.All<LayoutPressHandler>().Select(static one => one.Object).Where(IsOnTop)).FirstOrDefault(one => one.Name == name || Says(one, name))
        ?? Scene.All<Layout>().Where(one => one.GetType().Name == name).Select(static one => one.Object).Append(Engine.Get<CanvasManager>()?.FindUITarget(name)?.Object).OfType<SceneObject>().FirstOrDefault(IsOnTop);

    static IEnumerable<Button> Buttons() => Scene.All<Button>().Where(static button => button.CanReact && IsOnTop(button.Object));

    /// Whatever a click does something to, except the end of the game.
    static IEnumerable<SceneObject> Pressable() => Scene.All<IPointerClick>().OfType<Component>()
        .Where(static one => one is not Button { CanReact: false } && IsOnTop(one.Object) && !Says(one.Object, StringConstants.ConfirmQuitButton)).Select(static one => one.Object);

    static bool Says(SceneObject item, string words) => item.AllBelow<Label>().Any(label => Spoken(words).Exists(said => label.Text == said || label.Text.EndsWith($" {said}")));

    /// Lines are written in English, amounts too, whatever the game speaks.
    static List<string> Spoken(string words) => spoken.GetValueOrDefault(words) ?? (spoken[words] =
        [words, .. GameText.All.Where(text => text["enUS"] == words).Select(static text => Loc.Get(text.Key)), .. long.TryParse(words, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out long amount) ? [TextFormat.CurrencyFormat(amount)] : Array.Empty<string>()]);

    /// Its middle is in the window, and nothing lies above it.
    static bool IsOnTop(SceneObject item)
    {
        if (item.Rectangle is not { } place || !new Rect(0, 0, Machine.ScreenWidth, Machine.ScreenHeight).Contains(place.WorldArea.Center)) return false;
        for (var hit = Pointers.At(place.WorldArea.Center); hit is not null; hit = hit.Parent)
            if (hit == item) return true;
        return false;
    }

    static IEnumerator Monkey(double seconds)
    {
        var dice = new Random();
        toll ??= new SceneObject("toll").Add<Toll>();
        // By the clock on the wall: on a slow machine the game's own goes slower.
        for (var watch = System.Diagnostics.Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds;)
        {
            // Of a long list one counts, or it would hardly get to anything else.
            SceneObject[] all = [.. Pressable().GroupBy(static item => $"{item}").Select(group => group.ElementAt(dice.Next(group.Count())))];
            var tapped = all.Length == 0 || dice.Next(12) == 0 ? null : all[dice.Next(all.Length)];
            if (tapped is null) GoBack();
            else yield return Tap(tapped);
            yield return Wait.RealSeconds(dice.NextDouble() * 0.6);
        }
    }
}
