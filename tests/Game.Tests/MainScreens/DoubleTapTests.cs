using Hollyrest;
using Kinloft.Common;
using Stage;
using Tollmere.ErrorMessages;

/// Impatient players tap everything twice. The second tap finds whatever the first one has brought.
public class DoubleTapTests : PlayingTest
{
    /// Number of frames between the two taps. The game would ignore a second tap on a new view that comes sooner.
    const int FramesBetween = 27;

    static readonly (string Name, Func<object?> Data)[] screens =
    [
        (nameof(ChallengeFeedScreen), static () => null),
        (nameof(ProfileScreen), static () => null),
        (nameof(ProfileScreen), static () => Answer(LeaderboardServices.GetTopEntries()).Data!.Entries!.Values.First().Entries![0].UserId),
        (nameof(LeaderboardsScreen), static () => null),
    ];

    static readonly (string Name, Func<object?> Data)[] popups =
    [
        (nameof(SettingsPopup), static () => null),
        (nameof(UsernamePopup), static () => null),
        (nameof(UploadPhotoPopup), static () => null),
        (nameof(SelectTitlePopup), static () => null),
        (nameof(ReportUserPopup), static () => 2),
        (nameof(DeleteAccountPopup), static () => null),
        (nameof(SignInPopup), static () => new SignInPopupData { ShowContinueAsGuest = true }),
        (nameof(SignOutPopup), static () => SsoType.Facebook),
        (nameof(CPRAPopup), static () => null),
        (nameof(GDPRPopup), static () => null),
        (nameof(OptNotificationMessagePopup), static () => new OptNotificationData()),
        (nameof(SuggestedUpdatePopup), static () => "2.0.0"),
        (nameof(ForcedUpdatePopup), static () => "2.0.0"),
        (nameof(WelcomePopup), static () => new WelcomePopupData()),
        (nameof(GenericConfirmationPopup), static () => new GenericConfirmationPopup.Data()),
        (nameof(MessagePopup), static () => ErrorMessages.TimeOut),
        (nameof(RateAppPopup), static () => null),
    ];

    [Fact]
    public void Every_button_can_be_tapped_twice()
    {
        List<string> faults = [];
        foreach (var (name, data) in screens) TryAll(name, () => Canvas.Transition(name, data()), faults);
        foreach (var (name, data) in popups) TryAll(name, () => Canvas.OpenPopup(name, data()), faults);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    void TryAll(string view, Action open, List<string> faults)
    {
        HashSet<string> tried = [];
        while (true)
        {
            if (CanvasManager.Top?.Name != view) open();
            UntilIdle();
            if (Buttons().FirstOrDefault(button => tried.Add(Describe(button))) is not { } next) break;
            string what = Describe(next);
            var at = Finger.Middle(next);
            Finger.Tap(at);
            StageTest.Frames(FramesBetween);
            Finger.Tap(at);
            UntilIdle();
            faults.AddRange(FindFaults().Concat(TakeErrors()).Select(fault => $"{view}, {what}: {fault}"));
            if (CanvasManager.Top?.Name != view && !GoHome()) faults.Add($"{view}, {what}: there is no way back from {CanvasManager.Top}");
        }
        // Some popups can't be closed with the back key.
        Canvas.ClearPopupStack();
        GoHome();
    }

    /// Waits until all requests have ended and the game has been idle for 60 frames.
    static void UntilIdle()
    {
        int quiet = 0;
        Until(() => (quiet = Engine.IsRunning && !Canvas.PendingBlocker.IsActive && !IsCalling ? quiet + 1 : 0) > 60);
    }

    static IEnumerable<SceneObject> Buttons() =>
        Canvas.Layers.Object.AllBelow<Component>()
            .Where(static one => one is IPointerClick and not Control { CanReact: false } && IsOnTop(one.Object))
            .Select(static one => one.Object);

    static bool IsOnTop(SceneObject item)
    {
        for (var hit = Pointers.At(item.Rectangle!.WorldArea.Center); hit is not null; hit = hit.Parent)
            if (hit == item) return true;
        return false;
    }

    /// Describes a button so that it is the same in all rows of a list: only one of them is tried.
    static string Describe(SceneObject button) => $"{button.Above<Layout>()?.Name}/{button.Name} {button.SiblingIndex}";

    /// Finds popups that are open twice, and a screen on top of itself.
    static IEnumerable<string> FindFaults()
    {
        var popups = Canvas.Layers.Popups.Object.Children.Where(static one => one.IsActive && one.Get<Panel>() is not null);
        foreach (var doubled in popups.GroupBy(static one => one.Name).Where(static one => one.Count() > 1))
            yield return $"{doubled.Key} is open {doubled.Count()} times";
        if (Canvas.TopScreen is { } top && top.Name == Canvas.PreviousScreen?.Name) yield return $"{top.Name} lies on {top.Name}";
    }

    /// Returns to the landing screen with the back key alone. Queued popups may open on the way.
    static bool GoHome()
    {
        for (int presses = 0; presses < 10; presses++)
        {
            Frames(30);
            if (Canvas.PopupCount == 0 && Canvas.IsTopScreen(Screens.LandingScreen)) return true;
            InputManager.OnBackPressed();
        }
        return false;
    }
}
