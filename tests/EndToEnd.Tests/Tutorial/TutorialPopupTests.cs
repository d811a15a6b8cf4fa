using Hollyrest;
using SkiaSharp;
using Stage;
using Tollmere.Econ;

public class TutorialPopupTests : PlayingTest
{
    static readonly (string Name, int Width, int Height)[] windows = [("phone", 750, 1624), ("small", 480, 640), ("wide", 1600, 900)];

    static void Perform(string content) => new NUFStep().LoadData(JSONUtils.ProcessToDict<object?>($$"""{"contents": [{{content}}]}""")!).PerformStep(static () => { });

    /// As phones, small and wide windows show it.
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
    }

    [Theory]
    [InlineData("en", 0)]
    [InlineData("de", 3)]
    public void Lessons_open_popups(string language, int index)
    {
        Engine.Get<LocManager>()!.ChangeUserLanguage(index);
        End();
        Begin();
        Check("""{"type": "NUFWelcomePopup", "title": "title", "body": "body", "button": "Begin"}""", "WelcomePopup");
        Check("""{"type": "NUFSigninPopup"}""", "SignInPopup");
        Check("""{"type": "NUFSeriesIntroPopup"}""", "SeriesIntroPopup");
        Check("""{"type": "NUFSeriesFinishedPopup"}""", "SeriesFinishedPopup");
        Check("""{"type": "NUFVotingWelcome"}""", "VotingWelcomePopup");
        Server.Controls.Give(AuthServices.UserId, $"{Table.SeedPackBox}_{GlobalData.GameData!.SeedPackBoxes.SELECT([])[0].Id}", 1);
        Complete(Engine.Get<UserManager>()!.FetchWallet());
        Check("""{"type": "NUFOpenFirstSeedPackBox"}""", "WelcomeSeedPackBoxPopup");
        Assert.True(NUFManager.GetFlag("seriesIntroPopupViewed", false) && NUFManager.GetFlag("seriesFinishedPopupViewed", false) && NUFManager.GetFlag("completedFirstSignIn", false));

        void Check(string action, string popup)
        {
            Perform(action);
            Until(() => Canvas.IsTopPopup(popup));
            Frames(60);
            Until(static () => !Canvas.TopPopup!.AllBelow<ImageLoader>().Any(static one => one.IsPending));
            Photograph($"{popup}, {language}");
            Canvas.CloseCurrentPopup();
            Until(static () => Canvas.PopupCount == 0);
        }
    }
}
