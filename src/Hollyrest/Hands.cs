using System.Collections;
using System.Globalization;
using SharedModel;
using Stage;

namespace Hollyrest;

/// Plays the game in its own window, for developers and tests: whatever it taps, a player could have tapped.
///   tap NAME       what Eyes know by this name, once it is there
///   each NAME      the same again and again, for as long as there is one
///   expect NAME    the same is there, and isn't tapped
///   read NAME      tells what is written there
///   follow GARDEN  taps only what the tutorial marks, or else the one loud button, until so many gardens are begun
///   garden         puts what the picker offers first where a wish or an empty slot asks for it
///   type TEXT      writes it into the field that was tapped last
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

    /// What has come up stands still after that.
    const double Rest = 0.5;

    const int Finger = 9, MostFilters = 5, MostTaps = 150;

    static string? lastTapped;
    static Toll? toll;
    static double times = 1;

    /// Whether all lines are done, and the screen that they led to has arrived, with its pictures.
    public static bool IsDone { get; private set; }

    public static void Play(IReadOnlyList<string> lines) => new SceneObject("hands").Add<Hands>().Run(PlayAll(lines));

    static IEnumerator PlayAll(IReadOnlyList<string> lines)
    {
        foreach (string line in lines)
        {
            yield return Do(line);
            yield return null;
        }
        for (double end = Loop.UnscaledNow + Rest; Loop.UnscaledNow < end;)
        {
            yield return null;
            if (IsMoving) end = Loop.UnscaledNow + Rest;
        }
        IsDone = true;
    }

    static bool IsMoving => CanvasManager.Top?.Get<Panel>() is { IsAnimating: true } || Scene.All<PendingBlocker>().Any(static one => one.IsBlocking) || Scene.All<ImageLoader>().Any(static one => one.IsPending);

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
            case "follow": return Follow((int)Number(rest));
            case "each": return TapEach(rest);
            case "wait": return Wait.RealSeconds(Number(rest));
            case "toll": (toll ??= new SceneObject("toll").Add<Toll>()).TooLong = TimeSpan.FromMilliseconds(Number(rest)); break;
            case "monkey": return Monkey(Number(rest));
            case "type": TextField.Focused?.Type(rest); break;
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
        while ((found = Eyes.Find(name)) is null && Loop.UnscaledNow < begun + Patience)
        {
            yield return null;
            if (Loop.UnscaledNow < doubt) continue;
            doubt += Doubt;
            if (lastTapped is not null && Eyes.Find(lastTapped) is { } last) yield return Tap(last);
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
            var wish = Scene.All<RequirementButton>().FirstOrDefault(static one => !one.Complete && Eyes.IsOnTop(one.Object));
            var next = wish?.Object ?? Scene.All<SpawnerIcon>().FirstOrDefault(static icon => icon is { IsRequired: true, ItemId: 0 } && Eyes.IsOnTop(icon.Object))?.Object;
            if (next is null) continue;
            yield return Tap(next);
            yield return Wait.RealSeconds(1);
            lastTapped = null;
            yield return TapOnce(nameof(ItemButton));
            yield return Wait.RealSeconds(1);
            // Without any filter the slot is left, too, and the wishes come back.
            for (int tries = 0; hasWishes && tries < MostFilters && Scene.All<SearchBarFilterButton>().LastOrDefault(static one => Eyes.IsOnTop(one.Object)) is { } filter; tries++)
            {
                yield return Tap(filter.Object);
                yield return Wait.RealSeconds(0.7);
            }
            end = Loop.UnscaledNow + Pause;
        }
        lastTapped = null;
    }

    static IEnumerator Follow(int garden)
    {
        int taps = 0;
        double end = Loop.UnscaledNow + Patience;
        while (ChallengeUtils.EnteredCount < garden - 1 || GlobalData.DesignData?.ChallengeData is not { } open || ChallengeUtils.IsSubmitted(open.Id))
        {
            yield return null;
            if (Loop.UnscaledNow > end || taps == MostTaps)
            {
                Output.Error($"Nothing says how to go on from {CanvasManager.Top?.Name}.");
                Environment.Exit(1);
            }
            if (IsMoving || Eyes.FindNext() is not { } next) continue;
            yield return Tap(next);
            yield return Wait.RealSeconds(Rest);
            (taps, end) = (taps + 1, Loop.UnscaledNow + Patience);
        }
        Output.Info($"garden {garden} after {taps} taps");
    }

    static IEnumerator TapEach(string name)
    {
        for (double end = Loop.UnscaledNow + Pause; Loop.UnscaledNow < end;)
        {
            yield return null;
            if (Eyes.Find(name) is not { } found) continue;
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

    static IEnumerator Monkey(double seconds)
    {
        var dice = new Random();
        toll ??= new SceneObject("toll").Add<Toll>();
        // By the clock on the wall: on a slow machine the game's own goes slower.
        for (var watch = System.Diagnostics.Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds;)
        {
            // Of a long list one counts, or it would hardly get to anything else.
            SceneObject[] all = [.. Eyes.Pressable().GroupBy(static item => $"{item}").Select(group => group.ElementAt(dice.Next(group.Count())))];
            var tapped = all.Length == 0 || dice.Next(12) == 0 ? null : all[dice.Next(all.Length)];
            if (tapped is null) GoBack();
            else yield return Tap(tapped);
            yield return Wait.RealSeconds(dice.NextDouble() * 0.6);
        }
    }
}
