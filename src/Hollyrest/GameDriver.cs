using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Aldervane.Torvane;
using SharedModel;
using Stage;

namespace Hollyrest;

/// Plays the game in its own window, for developers and tests, with taps that a player could make.
/// TestScript describes how tests are written. This class adds these commands:
///   each NAME      taps the target again and again, for as long as there is one
///   read NAME      logs the target's texts
///   follow GARDEN  taps what the tutorial marks, or else the main button, until the garden of this number is begun
///   garden         fills every requirement and required slot with the first item on offer
///   back           presses the back key
///   window 900x900 resizes the window
///   hurry TIMES    from now on, repeats each tap this many times in quick succession, on whatever is there by then
///   toll MS        from now on, logs frames that take longer than this, and what taps cost
///   monkey SECONDS taps random buttons in quick succession, and logs what that cost
///   tour FOLDER    opens one screen and popup after the other, and saves pictures of them
///   server LINE    sends a line to the server's prompt
///   quit           ends the game
sealed class GameDriver : ITestDriver
{
    /// Timeout in seconds for something to appear.
    const double TimeoutSeconds = 60;

    /// Seconds after which a tap without effect is repeated, as players do.
    const double TapRetrySeconds = 8;

    /// Seconds without anything to tap after which a repeating command ends.
    const double Pause = 4;

    /// Seconds without motion after which a screen counts as still.
    const double Rest = 0.5;

    const int PointerId = 9, MaxFilters = 5, MaxItems = 40, MaxTaps = 150;

    readonly TargetFinder targetFinder = (TargetFinder)Activator.CreateInstance(TorvaneServiceConfig.TargetFinderType)!;
    readonly Dictionary<string, Func<CustomMethodCommand, IEnumerator>> methods;

    /// Finds the object that was tapped last, to tap it again if needed.
    Func<SceneObject?>? last;
    PerformanceLog? performanceLog;
    double times = 1;

    public GameDriver(ServerProcess? server = null) => methods = new()
    {
        ["each"] = command => TapRepeatedly(command.Arguments),
        ["read"] = command => Await(command, () => UiLocator.Find(command.Arguments), one => Read(command.Arguments, one)),
        ["follow"] = command => Follow(command, (int)Number(command)),
        ["garden"] = FillGarden,
        ["back"] = _ => Once(GoBack),
        ["window"] = Resize,
        ["hurry"] = command => Once(() => times = Number(command)),
        ["toll"] = command => Once(() =>
            (performanceLog ??= new SceneObject("toll").Add<PerformanceLog>()).SlowFrameThreshold = TimeSpan.FromMilliseconds(Number(command))),
        ["tour"] = static command => ScreenshotTour.Show(command.Arguments, static () => IsMoving),
        ["monkey"] = TapRandomly,
        ["server"] = command => Ask(command, server),
        // The game ends before the runner could report success.
        ["quit"] = static command => Once(() =>
        {
            command.HandleNativeCommandResult(true);
            Loop.Quit();
        }),
    };

    /// Whether all commands are done, and the last screen stands still with its pictures loaded.
    public static bool IsDone { get; private set; }

    /// Whether the first screen is open, or a question that comes before it.
    public static bool IsReadyForInput() => Engine.IsRunning && !Window.IsGameLoading || CanvasManager.Instance?.PopupCount > 0
        || Scene.All<TermsOfServiceLayout>().Any(static one => one.IsActiveAndEnabled);

    /// Sets IsDone for a run without commands, once the condition holds and the screen stands still.
    public static void WaitFor(Func<bool> isThere) => Routines.Start(WaitForCondition(isThere));

    static IEnumerator WaitForCondition(Func<bool> isThere)
    {
        double end = Loop.UnscaledNow + TimeoutSeconds;
        yield return Wait.Until(() => isThere() || Loop.UnscaledNow >= end);
        yield return WaitUntilStill();
    }

    /// Runs the commands as a test. If the test fails, the game ends.
    public static TorvaneTestRunner Play(IReadOnlyList<string> lines, string? summary)
    {
        var test = TestScript.Read(Path.GetFileNameWithoutExtension(summary) ?? "--do", lines);
        test.OutputFilename = summary;
        var runner = AutomationRunner.Begin(test);
        runner.OnTestFinished += () =>
        {
            if (runner.HasFailed) Loop.Quit();
            else runner.Run(WaitUntilStill());
        };
        return runner;
    }

    static IEnumerator WaitUntilStill()
    {
        double latest = Loop.UnscaledNow + TimeoutSeconds;
        for (double end = Loop.UnscaledNow + Rest; Loop.UnscaledNow < Math.Min(end, latest);)
        {
            yield return null;
            if (IsMoving) end = Loop.UnscaledNow + Rest;
        }
        IsDone = true;
    }

    static bool IsMoving => CanvasManager.Top?.Get<Panel>() is { IsAnimating: true }
        || Scene.All<PendingBlocker>().Any(static one => one.IsBlocking)
        || Scene.All<ImageLoader>().Any(static one => one.IsPending);

    public bool HasCommand(string method) => methods.ContainsKey(method);

    /// Server commands can run before the game has started, since they can let in a player who is locked out.
    public bool CanRunBeforeReady(TorvaneCommand command) => command is CustomMethodCommand { MethodName: "server" }
        && (CanvasManager.Instance?.ErrorPopupCount > 0 || Scene.All<ForcedUpdatePopup>().Any());

    public IEnumerator Do(TorvaneCommand command) => command switch
    {
        ClickElementCommand or ClickTextElementCommand => TapOnce(command, () => targetFinder.Find(command)),
        AwaitObjectActiveCommand => Await(command, () => targetFinder.Find(command), static _ => { }),
        AwaitObjectInactiveCommand => AwaitInactive(command),
        AwaitObjectStationaryCommand => AwaitStationary(command),
        ValidateTextCommand => Compare(command),
        BeginDragElementCommand => Await(command, () => targetFinder.Find(command), static one => Pointers.Press(PointerId, one.Rectangle!.WorldArea.Center)),
        DropCommand => Drop(command),
        DragToPosition => Pull(command),
        DragSliderCommand => Slide(command),
        CustomObjectCommand => Await(command, () => targetFinder.Find(command), one => Call(command, one)),
        PublishVariableCommand => Once(() => Publish(command)),
        AssertCommand => AwaitAssertion(command),
        PopulateInputFieldCommand => Type(command),
        WaitCommand => Pass(command.Timeout),
        TakeScreenShotCommand => TakeScreenshot(command),
        CheatCommand => Cheat(command),
        CustomMethodCommand method when methods.TryGetValue(method.MethodName ?? "", out var own) => own(method),
        _ => Once(() => Refuse(command, "Hands can't do this")),
    };

    static double Number(CustomMethodCommand command) => double.Parse(command.Arguments, CultureInfo.InvariantCulture);

    static void Refuse(TorvaneCommand command, string why)
    {
        command.LogFailureReason(why);
        command.HandleNativeCommandResult(false);
    }

    static void Read(string name, SceneObject one) =>
        Output.Info($"read {name}: {string.Join(" | ", one.AllBelow<Label>().Select(static label => label.Text))}");

    static IEnumerator Once(Action act)
    {
        act();
        yield return null;
    }

    static IEnumerator Pass(double seconds) { yield return Wait.RealSeconds(seconds); }

    static IEnumerator TakeScreenshot(TorvaneCommand command)
    {
        string file = command.CommandData ?? "";
        if (File.Exists(file)) File.Delete(file);
        Window.Save(file);
        command.SetProgressMessage("There is no picture", null);
        while (!File.Exists(file)) yield return null;
    }

    static IEnumerator Ask(CustomMethodCommand command, ServerProcess? server)
    {
        var answer = server?.RunCommand(command.Arguments) ?? Task.FromResult(false);
        while (!answer.IsCompleted) yield return null;
        if (!answer.Result) Refuse(command, "The server can't do this");
    }

    static IEnumerator Cheat(TorvaneCommand command)
    {
        (TorvaneCheatCommandInterop.WaitForCheatToFinish, TorvaneCheatCommandInterop.CheatFinished) = (false, false);
        if (TorvaneCheatCommandInterop.CheatCommandHandler?.Invoke(command.CommandData ?? "") != true)
            Refuse(command, "The console doesn't know this, or can't do it");
        yield return null;
        while (TorvaneCheatCommandInterop.WaitForCheatToFinish && !TorvaneCheatCommandInterop.CheatFinished) yield return null;
    }

    static IEnumerator Type(TorvaneCommand command)
    {
        command.SetProgressMessage("No field takes what is typed", null);
        while (TextField.Focused is null) yield return null;
        TextField.Focused.Type(command.CommandData ?? "");
        yield return null;
    }

    IEnumerator TapOnce(TorvaneCommand command, Func<SceneObject?> find)
    {
        SceneObject? found = null;
        yield return Await(command, find, one => found = one);
        yield return Tap(found!);
        last = find;
    }

    /// Waits until an object is found, and repeats the last tap now and then. The test runner handles the timeout.
    IEnumerator Await(TorvaneCommand command, Func<SceneObject?> find, Action<SceneObject> then)
    {
        double doubt = Loop.UnscaledNow + TapRetrySeconds;
        SceneObject? found;
        while ((found = find()) is null)
        {
            if (command.ProgressMessage is null || Loop.UnscaledNow >= doubt) command.SetProgressMessage($"It isn't on {CanvasManager.Top?.Name}", null);
            yield return null;
            if (Loop.UnscaledNow < doubt) continue;
            doubt += TapRetrySeconds;
            if (last?.Invoke() is { } before) yield return Tap(before);
        }
        then(found);
    }

    IEnumerator AwaitInactive(TorvaneCommand command)
    {
        command.SetProgressMessage("It is still there", null);
        while (targetFinder.Find(command) is not null) yield return null;
    }

    // ---- dragging ----

    /// Moves the pointer over several frames, as a finger does.
    static IEnumerator Move(Vector2 to)
    {
        const int Frames = 12;
        var from = Pointers.Held.First(static pointer => pointer.Id == PointerId).Position;
        for (int frame = 1; frame <= Frames; frame++)
        {
            Pointers.Move(PointerId, Vector2.Lerp(from, to, (float)frame / Frames));
            yield return null;
        }
    }

    static IEnumerator Draw(Vector2 from, Vector2 to)
    {
        Pointers.Press(PointerId, from);
        yield return null;
        yield return Move(to);
        Pointers.Release(PointerId);
        yield return null;
    }

    IEnumerator Drop(TorvaneCommand command)
    {
        if (!Pointers.Held.Any(static pointer => pointer.Id == PointerId))
        {
            Refuse(command, "Nothing is held");
            yield break;
        }
        SceneObject? on = null;
        yield return Await(command, () => targetFinder.Find(command), one => on = one);
        yield return Move(on!.Rectangle!.WorldArea.Center);
        Pointers.Release(PointerId);
        yield return null;
    }

    IEnumerator Pull(TorvaneCommand command)
    {
        SceneObject? found = null;
        yield return Await(command, () => targetFinder.Find(command), one => found = one);
        var way = new Vector2(command.LocalPosition.X * Machine.ScreenWidth, command.LocalPosition.Y * Machine.ScreenHeight);
        yield return Draw(found!.Rectangle!.WorldArea.Center, way);
    }

    IEnumerator Slide(TorvaneCommand command)
    {
        Slider? slider = null;
        yield return Await(command, () => targetFinder.Find(command), one => slider = one.Below<Slider>() ?? one.Above<Slider>());
        if (slider is null)
        {
            Refuse(command, "There is no slider");
            yield break;
        }
        var track = (slider.Handle?.Object.Parent?.Rectangle ?? slider.Rectangle).WorldArea;
        yield return Draw(At(slider.Value), At(float.Parse(command.CommandData!, CultureInfo.InvariantCulture)));

        Vector2 At(float value) => new(track.XMin + track.Width * value, track.Center.Y);
    }

    // ---- checks ----

    IEnumerator AwaitStationary(TorvaneCommand command)
    {
        (Rect? place, double since) = (null, Loop.UnscaledNow);
        while (place is null || Loop.UnscaledNow < since + Rest)
        {
            var now = targetFinder.Find(command)?.Rectangle?.WorldArea;
            if (now != place) (place, since) = (now, Loop.UnscaledNow);
            command.SetProgressMessage(place is null ? $"It isn't on {CanvasManager.Top?.Name}" : "It still moves", null);
            yield return null;
        }
    }

    IEnumerator Compare(TorvaneCommand command)
    {
        while (true)
        {
            string[]? said = targetFinder.Find(command) is { } one ? [.. one.AllBelow<Label>().Select(static label => label.Text)] : null;
            if (said?.Contains(command.CommandData) == true) yield break;
            command.SetProgressMessage(said is null ? $"It isn't on {CanvasManager.Top?.Name}" : $"It says \"{string.Join(" | ", said)}\"", null);
            yield return null;
        }
    }

    /// Waits until the assertion holds, since the game may take a moment to get there.
    static IEnumerator AwaitAssertion(TorvaneCommand command)
    {
        while (!TorvaneAssertion.Assert(command.CommandData ?? ""))
        {
            command.SetProgressMessage("It isn't true", null);
            yield return null;
        }
    }

    static void Publish(TorvaneCommand command)
    {
        string[] parts = command.CommandData!.Split(" = ", 2);
        TorvaneVariableRegistry.PublishVariableValue(parts[0], TorvaneVariableRegistry.ReadMember(parts[1]));
    }

    static void Call(TorvaneCommand command, SceneObject one)
    {
        if (one.Components.FirstOrDefault(component => MethodOf(component) is not null) is { } able) MethodOf(able)!.Invoke(able, null);
        else Refuse(command, $"{one} has no {command.CommandData}");

        MethodInfo? MethodOf(Component component) => component.GetType().GetMethod(command.CommandData!, []);
    }

    IEnumerator FillGarden(TorvaneCommand command)
    {
        bool hasWishes = Scene.All<RequirementButton>().Any();
        int things = 0;
        for (double end = Loop.UnscaledNow + Pause; Loop.UnscaledNow < end;)
        {
            yield return null;
            // Requirements are visible only while no slot is selected.
            var wish = Scene.All<RequirementButton>().FirstOrDefault(static one => !one.Complete && UiLocator.IsOnTop(one.Object));
            var slot = Scene.All<SpawnerIcon>().FirstOrDefault(static icon => icon is { IsRequired: true, ItemId: 0 } && UiLocator.IsOnTop(icon.Object));
            if ((wish?.Object ?? slot?.Object) is not { } next) continue;
            if (things++ == MaxItems)
            {
                Refuse(command, "Something is missing, whatever is put there");
                yield break;
            }
            yield return Tap(next);
            yield return Wait.RealSeconds(1);
            double doubt = Loop.UnscaledNow + TapRetrySeconds;
            yield return Wait.Until(() => UiLocator.FindFirstUnlockedItem() is not null || Loop.UnscaledNow >= doubt);
            if (UiLocator.FindFirstUnlockedItem() is { } offer) yield return Tap(offer);
            yield return Wait.RealSeconds(1);
            // Removing all filters also deselects the slot, which brings the requirements back.
            for (int tries = 0; hasWishes && tries < MaxFilters; tries++)
            {
                if (Scene.All<SearchBarFilterButton>().LastOrDefault(static one => UiLocator.IsOnTop(one.Object)) is not { } filter) break;
                yield return Tap(filter.Object);
                yield return Wait.RealSeconds(0.7);
            }
            end = Loop.UnscaledNow + Pause;
        }
        last = null;
    }

    IEnumerator Follow(TorvaneCommand command, int garden)
    {
        int taps = 0;
        double end = Loop.UnscaledNow + TimeoutSeconds, doubt = Loop.UnscaledNow + TapRetrySeconds;
        while (ChallengeUtils.EnteredCount < garden - 1 || GlobalData.DesignData?.ChallengeData is not { } open || ChallengeUtils.IsSubmitted(open.Id))
        {
            yield return null;
            if (Loop.UnscaledNow > end || taps == MaxTaps)
            {
                Refuse(command, $"Nothing says how to go on from {CanvasManager.Top?.Name}");
                yield break;
            }
            if (IsMoving || (UiLocator.FindSuggestedTap() ?? (Loop.UnscaledNow > doubt ? UiLocator.FindCloseButton() : null)) is not { } next) continue;
            yield return Tap(next);
            yield return Wait.RealSeconds(Rest);
            (taps, end, doubt) = (taps + 1, Loop.UnscaledNow + TimeoutSeconds, Loop.UnscaledNow + TapRetrySeconds);
        }
        Output.Info($"garden {garden} after {taps} taps");
    }

    IEnumerator TapRepeatedly(string name)
    {
        for (double end = Loop.UnscaledNow + Pause; Loop.UnscaledNow < end;)
        {
            yield return null;
            if (UiLocator.Find(name) is not { } found) continue;
            yield return Tap(found);
            end = Loop.UnscaledNow + Pause;
        }
    }

    IEnumerator Tap(SceneObject on)
    {
        if (on.Above<AutomationDelayer>() is { } delayer) yield return Wait.RealSeconds(delayer.SecondsToWaitBeforeInteraction);
        TorvaneInteractionInterceptor.RaiseInterceptBeforeInteraction(on);
        Output.Info($"tap {on}");
        TorvaneCommand.TimeOfLastClick = Loop.UnscaledNow;
        var at = on.Rectangle!.WorldArea.Center;
        for (int tap = 0; tap < times; tap++)
        {
            if (tap > 0) yield return Wait.RealSeconds(0.03 + Random.Shared.NextDouble() * 0.12);
            Pointers.Press(PointerId, at);
            yield return Wait.RealSeconds(0.05);
            Pointers.Release(PointerId, at);
        }
        performanceLog?.Cause = $"{on} on {CanvasManager.Top?.Name}";
        yield return null;
    }

    static IEnumerator Resize(CustomMethodCommand command)
    {
        if (Options.ReadSize(command.Arguments) is { } size) Window.Resize(size.Width, size.Height);
        else Refuse(command, "A size is written as 900x900");
        yield return null;
    }

    void GoBack()
    {
        performanceLog?.Cause = $"back on {CanvasManager.Top?.Name}";
        EventManager.Invoke(InputEvent.OnBackPressed);
    }

    IEnumerator TapRandomly(CustomMethodCommand command)
    {
        double seconds = Number(command);
        command.Timeout = (float)(seconds + TimeoutSeconds);
        var dice = new Random();
        performanceLog ??= new SceneObject("toll").Add<PerformanceLog>();
        // Measured in real time, since the game's clock runs slower on a slow machine.
        for (var watch = System.Diagnostics.Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds;)
        {
            // Equal entries of a list count as one, or long lists would get almost all taps.
            SceneObject[] all = [.. UiLocator.Pressable().GroupBy(static item => $"{item}").Select(group => group.ElementAt(dice.Next(group.Count())))];
            var tapped = all.Length == 0 || dice.Next(12) == 0 ? null : all[dice.Next(all.Length)];
            if (tapped is null) GoBack();
            else yield return Tap(tapped);
            yield return Wait.RealSeconds(dice.NextDouble() * 0.6);
        }
    }
}
