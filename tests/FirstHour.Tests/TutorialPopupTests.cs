using Hollyrest;
using SkiaSharp;
using Stage;
using Tollmere.Econ;

public class TutorialPopupTests : PlayingTest
{
    static readonly (string Name, int Width, int Height)[] windows = [("phone", 750, 1624), ("small", 480, 640), ("wide", 1600, 900)];

    static void Perform(string content, string completion = "")
    {
        var step = new NUFStep().LoadData(JSONUtils.ProcessToDict<object?>($$"""{"contents": [{{content}}], "completion": "{{completion}}"}""")!);
        step.PerformStep(static () => { });
    }

    static void Photograph(string name)
    {
        string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "artifacts", "tutorial")).FullName;
        var canvas = Canvas.Layers.Canvas;
        var before = canvas.OwnSize;
        foreach (var (window, width, height) in windows)
        {
            canvas.OwnSize = (width, height);
            Frames(40);
            using var png = canvas.ToImage(width, height).Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(Path.Combine(folder, $"{name}, {window}.png"), png.ToArray());
        }
        canvas.OwnSize = before;
        Frames(40);
    }

    [Fact]
    public void For_those_who_only_look_on_it_rests_and_is_still_there_afterwards()
    {
        Until(static () => Engine.Get<NUFManager>()!.IsLoaded);
        Frames(60);
        Assert.Equal((true, false, false), (NUFManager.IsOver, NUFManager.NUFComplete, NUFManager.FinishedNUFOnRails));
    }

    [Theory]
    [InlineData("en", 0)]
    [InlineData("de", 3)]
    public void Lessons_open_popups(string language, int index)
    {
        Engine.Get<LocManager>()!.ChangeUserLanguage(index);
        End();
        Begin();
        Check("""{"type": "NUFWelcomePopup", "title": "title", "body": "body", "button": "Begin"}""", "MessagePopup");
        Check("""{"type": "NUFSigninPopup"}""", "SignInPopup");
        Check("""{"type": "NUFSeriesIntroPopup"}""", "SeriesIntroPopup");
        Check("""{"type": "NUFSeriesFinishedPopup"}""", "SeriesFinishedPopup");
        Check("""{"type": "NUFVotingWelcome"}""", "VotingWelcomePopup");
        Server.Controls.Give(AuthServices.UserId, $"{Table.SeedPackBox}_{GlobalData.GameData!.SeedPackBoxes.SELECT([])[0].Id}", 1);
        Complete(Engine.Get<UserManager>()!.FetchWallet());
        Check("""{"type": "NUFOpenFirstSeedPackBox"}""", "WelcomeSeedPackBoxPopup");
        foreach (string flag in (string[])["seriesIntroPopupViewed", "seriesFinishedPopupViewed", "completedFirstSignIn"])
            Assert.True(NUFManager.GetFlag(flag, false), flag);

        void Check(string action, string popup)
        {
            Perform(action);
            Until(() => Canvas.IsTopPopup(popup));
            Frames(60);
            Until(static () => !Canvas.TopPopup!.AllBelow<ImageLoader>().Any(static one => one.IsPending));
            Photograph($"{popup}, {language}");
            // The box that was given may have opened above it.
            Until(static () =>
            {
                if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
                return Canvas.PopupCount == 0;
            });
        }
    }

    [Fact]
    public void A_lesson_leaves_of_a_gardens_header_what_it_needs()
    {
        Perform($$"""{"type": "NUFLoadChallenge", "challengeID": {{ChallengeUtils.GetLive()[0].Id}}}""");
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        var header = Canvas.FindUITarget("designHeader")!.Object;
        Perform("""{"type": "NUFLoginHeader"}""", completion: "PopupOpened");
        Photograph("header");
        Tap("loginButton");
        Until(static () => Canvas.IsTopPopup<SignInPopup>());
        Canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Empty(header.AllBelow<NUFLoginDesignHeader>());

        Perform("""{"type": "NUFSetDesignHeader", "BackButton": false, "CurrencyButton": false}""");
        Assert.Empty(header.AllBelow<CurrencyButton>());
        Photograph("header without the way back");
        Perform("""{"type": "NUFReturnToFeed"}""");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
    }
}
