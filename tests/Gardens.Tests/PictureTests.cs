using Hollyrest;
using Stage;

public class PictureTests : PlayingTest
{
    readonly string album = Directory.CreateTempSubdirectory("album").FullName;

    static UploadPhotoManager Photos => Engine.Get<UploadPhotoManager>()!;
    static string? Address => GlobalData.UserData!.Profile!.Image;

    public PictureTests() => Gallery.Folder = album;

    void Take(string name, int width, int height)
    {
        using var picture = Picture.Broken.Resize(width, height);
        File.WriteAllBytes(Path.Combine(album, name), picture.ToJpeg());
    }

    static void TapPicture()
    {
        Until(static () => CanvasManager.Top is { } top && top.Get<GalleryPopup>() is { IsAnimating: false }
            && top.Below<GalleryCell>()?.Object.AllBelow<Image>().Any(static image => image.Picture is not null) == true);
        Tap(CanvasManager.Top!.Below<GalleryCell>()!.Object);
    }

    /// Loads the player's picture as other players see it.
    static Picture? Load()
    {
        var package = Engine.Get<AssetManager>()!.GetRender(Address);
        Until(() => package is not { IsPending: true });
        return package?.Data as Picture;
    }

    [Fact]
    public void A_photograph_of_forty_megapixels_becomes_the_players_picture_and_is_there_again_tomorrow()
    {
        Assert.False(Photos.HasImage);
        Take("garden.jpg", 8000, 5000);
        var changed = Photos.SetImageFromGallery();
        Tap(StringConstants.Yes);
        TapPicture();

        Assert.True(Answer(changed));
        Assert.Equal((512, 512), (Photos.NewProfileImage!.Width, Photos.NewProfileImage.Height));
        End();
        Begin();
        Assert.True(Photos.HasImage);
        Assert.Equal((128, 128), (Load()!.Width, Load()!.Height));

        Photos.OnAcceptRemoveImage();
        Until(static () => Photos.CanClick);
        Assert.False(Photos.HasImage);
        Assert.Null(Address);
    }

    [Fact]
    public void Whoever_closes_the_album_or_takes_what_is_no_picture_keeps_the_old_one()
    {
        File.WriteAllText(Path.Combine(album, "letter.jpg"), "Dear Rose");
        var changed = Photos.SetImageFromGallery();
        Tap(StringConstants.Yes);
        TapPicture();
        Assert.False(Answer(changed));
        Until(static () => CanvasManager.Top?.Get<ErrorMessagePopup>() is { IsAnimating: false });
        Tap(StringConstants.Ok);

        changed = Photos.SetImageFromGallery();
        Until(static () => CanvasManager.Top?.Get<GalleryPopup>() is { IsAnimating: false });
        Canvas.CloseCurrentPopup();
        Assert.False(Answer(changed));
        Assert.Null(Address);
    }

    [Fact]
    public void Whoever_keeps_his_photographs_to_himself_is_asked_again_when_he_wants_to_choose_one()
    {
        Take("garden.jpg", 600, 600);
        // Closing the question decides nothing, so it comes again.
        var changed = Photos.SetImageFromGallery();
        Until(static () => CanvasManager.Top?.Get<MessagePopup>() is { IsAnimating: false });
        InputManager.OnBackPressed();
        Assert.False(Answer(changed));
        Frames(60);
        Assert.Null(Canvas.TopPopup);

        Canvas.OpenPopup<UploadPhotoPopup>();
        Tap(Loc.Get("UploadPhotoPopup_Choose"));
        Tap(StringConstants.No);
        Tap(StringConstants.Settings.SettingsTitle);
        Tap(StringConstants.Yes);
        TapPicture();
        Until(static () => Photos.HasImage && !Canvas.HasOpenPopupOfType<UploadPhotoPopup>());
    }

    [Fact]
    public void The_way_to_remove_a_picture_folds_once_there_is_none()
    {
        Take("garden.jpg", 600, 600);
        var changed = Photos.SetImageFromGallery();
        Tap(StringConstants.Yes);
        TapPicture();
        Assert.True(Answer(changed));
        var popup = Canvas.OpenPopup<UploadPhotoPopup>()!;
        Photograph("photo", "with a picture");
        float before = popup.Rectangle!.Height;
        Photos.OnAcceptRemoveImage();
        Until(() => popup.Rectangle.Height < before);
        Assert.InRange(before - popup.Rectangle.Height, 0.1f, 50);
        Photograph("photo", "without one");
        Assert.Equal(before - 104, popup.Rectangle.Height, 0.5f);
        Assert.Null(UiLocator.Find(StringConstants.RemoveProfilePictureConfirmation.AcceptButton));
    }

    [Fact]
    public void The_picture_from_Facebook_gives_way_to_the_players_own_again()
    {
        using var line = BeginOnBadLine();
        Take("garden.jpg", 600, 600);
        var changed = Photos.SetImageFromGallery();
        Tap(StringConstants.Yes);
        TapPicture();
        Assert.True(Answer(changed));
        string own = Address!;

        Canvas.OpenPopup<UploadPhotoPopup>();
        Tap(StringConstants.SSO.SignInWithFacebook);
        Until(static () => Canvas.IsTopPopup<AccountPopup>());
        Canvas.TopPopup!.Below<TextField>()!.Text = "Ines";
        Tap("Continue");
        Until(() => Address != own && !Canvas.HasOpenPopupOfType<UploadPhotoPopup>());
        Assert.Equal(true, Answer(UploadPhotoManager.GetUsingFacebookImage()));

        var popup = Canvas.OpenPopup<UploadPhotoPopup>()!;
        Until(() => popup.Below<Toggle>() is { IsOn: true });
        Canvas.CloseCurrentPopup();
        Until(() => !popup.IsActive);
        // Without a response, the toggle keeps its state.
        (line.DropsResponsesOf, line.DropsOnce) = ("verrow-user/flag", true);
        Assert.Same(popup, Canvas.OpenPopup<UploadPhotoPopup>());
        Until(() => TakeErrors().Exists(static error => error.Contains("verrow-user/flag")));
        Frames(30);
        Assert.True(popup.Below<Toggle>()!.IsOn);
        // A second tap can't revert the toggle while the change is pending.
        line.DelaysResponseOnce = "me/picture";
        Tap("facebookImageToggle");
        Tap("facebookImageToggle");
        Assert.False(popup.Below<Toggle>()!.IsOn);
        line.LetGo();
        Until(static () => Answer(UploadPhotoManager.GetUsingFacebookImage()) == false);
        Assert.True(Photos.HasImage);
    }

    [Theory]
    [InlineData("me/picture")]
    [InlineData("verrow-user/flag")]
    public void On_a_bad_line_the_game_still_knows_where_the_picture_comes_from(string lost)
    {
        using var line = BeginOnBadLine();
        Complete(RemoteStorage.SetFlag("profile", "profile_picture_source", UserManager.Facebook));
        using var own = Picture.Broken.Resize(600, 600);
        (line.DropsResponsesOf, line.DropsOnce) = (lost, true);
        Assert.NotNull(Answer(Engine.Get<UserManager>()!.ChangeProfilePicture(own, UserManager.FromGallery)));
        Until(static () => Answer(UserManager.IsPictureFromFacebook()) == false);
        Assert.Equal((null, true), (line.DropsResponsesOf, Address is not null));
        TakeErrors();
    }

    [Fact]
    public void The_picture_from_Facebook_goes_with_the_account_also_on_a_bad_line()
    {
        using var line = BeginOnBadLine();
        var player = Engine.Get<UserManager>()!;
        using var own = Picture.Broken.Resize(600, 600);
        Assert.NotNull(Answer(player.ChangeProfilePicture(own, UserManager.Facebook)));
        (line.DropsResponsesOf, line.DropsOnce) = ("verrow-user/flag", true);
        Complete(player.RemoveFacebookPicture());
        Until(static () => Address is null);
        Assert.Null(line.DropsResponsesOf);
        TakeErrors();
    }

    [Fact]
    public void The_players_own_picture_stays_whatever_becomes_of_Facebook_while_it_is_on_its_way()
    {
        using var line = BeginOnBadLine();
        var player = Engine.Get<UserManager>()!;
        using var picture = Picture.Broken.Resize(600, 600);
        Assert.NotNull(Answer(player.ChangeProfilePicture(picture, UserManager.Facebook)));
        string? before = Address;
        line.DelaysResponseOnce = "me/picture";
        var own = player.ChangeProfilePicture(picture, UserManager.FromGallery);
        Until(() => line.DelaysResponseOnce is null);
        var fromFacebook = player.ChangeProfilePicture(picture, UserManager.Facebook, () => Address == before);
        var signedOut = player.RemoveFacebookPicture();
        Frames(60);
        line.LetGo();
        Assert.NotNull(Answer(own));
        string? chosen = Address;
        Assert.Null(Answer(fromFacebook));
        Complete(signedOut);
        Frames(60);
        Assert.Equal(chosen, Address);
        Assert.NotNull(chosen);
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(album);
    }
}
