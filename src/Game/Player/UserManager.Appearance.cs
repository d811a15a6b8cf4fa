using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.User;
using Verrow.Common.UserFlag;

namespace Hollyrest;

// How the player looks to others: a title and a picture.
public partial class UserManager
{
    const string PendingTitles = SaveKeys.Titles.FileName;

    const string ProfileFlags = SaveKeys.ProfileFlags.FileName, PictureSource = SaveKeys.ProfileFlags.ProfilePictureSourceKey;
    const string CurrentPicture = SaveKeys.Paths.UserProfileImage, PreviousPicture = SaveKeys.Paths.UserProfilePreviousImage;
    const int PictureSize = 512;

    /// Where a picture can come from.
    public const string Facebook = SaveKeys.ProfileFlags.ProfilePictureSourceValues.Facebook, FromGallery = SaveKeys.ProfileFlags.ProfilePictureSourceValues.Gallery;

    // ---- titles ----

    /// Some may have been earned elsewhere. Null, and the player is told, when the server doesn't say.
    public async Task<List<UserTitleData>?> FetchTitlesToChoose()
    {
        if (await Fetch(UserID, UserServices.GetTitles()) is { IsSuccess: false } answer)
        {
            ErrorUtils.HandleError(answer.Error, showDefaultError: true);
            return null;
        }
        if (GlobalData.GameData is not { } content || UserData.Inventory is not { } inventory) return [];
        return [.. content.UserTitles.Get(RemoveLesserTitles(inventory.GetOwned(Table.Title), content)).OfType<UserTitleData>()];
    }

    /// Of titles for the same kind of effort, a later one takes the place of those below it.
    static List<int> RemoveLesserTitles(List<int> ids, GameData content)
    {
        return [.. ids.Where((id, i) => !ids.Skip(i + 1).Any(other => Collection(id) != 0 && Collection(other) == Collection(id) && Rank(other) > Rank(id)))];

        int Collection(int title) => content.TitleToCollectionsMap.GetValueOrDefault(title);
        int Rank(int title) => content.TitleRankMap.GetValueOrDefault(title);
    }

    /// The one that was chosen last.
    int wantedTitle;

    /// It shows at once, unless the server says that the player hasn't earned it. Without an answer the server may have it all the same, and is asked.
    public async Task SetTitle(int id)
    {
        if (UserData.Profile is not { } profile) return;
        int before = profile.TitleId;
        Show(wantedTitle = id);
        var answer = await changes.While(describing.Take(() => UserServices.UpdateTitle(profile)));
        if (wantedTitle != id) return;
        bool isSet = answer.IsSuccess || !Questions.IsAnswer(answer) && await this.Ask(FetchOwn, TakeOwn) && profile.TitleId == id;
        if (wantedTitle != id) return;
        // A profile that was asked for earlier may have come meanwhile, with the old one.
        Show(isSet ? id : before);
        if (!isSet) ErrorUtils.HandleError(answer.Error);

        void Show(int title)
        {
            if (profile.TitleId == title) return;
            profile.TitleId = title;
            EventManager.Invoke(UIEvent.OnProfileDataChanged, profile);
        }
    }

    /// Tells the server the name that the profile has by now.
    public Task<Response<UpdateProfileResponse>> SetName(ProfileData profile) => changes.While(describing.Take(() => UserServices.UpdateName(profile)));

    Task<Response<GetProfilesResponse>> FetchOwn() => GetProfiles([UserID]);

    void TakeOwn(Response<GetProfilesResponse> answer)
    {
        ParseProfilesResponse([UserID], answer.Data);
        EventManager.Invoke(UIEvent.OnProfileDataChanged, UserData.Profile);
    }

    static List<string> UnseenTitles =>
        [.. LocalStorage.GetFlags(PendingTitles).Where(static title => title.Value is not false).Select(static title => title.Key)];

    /// Those that were won and not looked at yet.
    public static int GetUnseenTitles() => UnseenTitles.Count;

    public static bool IsTitleUnseen(int id) => LocalStorage.GetFlag(PendingTitles, $"{id}", false);

    public static void AddUnseenTitle(int id)
    {
        LocalStorage.SaveFlag(PendingTitles, $"{id}", true);
        EventManager.Invoke(UIEvent.OnTitlesSeenUpdated);
    }

    public static void SetTitlesToSeen()
    {
        foreach (string title in UnseenTitles) LocalStorage.SaveFlag(PendingTitles, title, false);
        EventManager.Invoke(UIEvent.OnTitlesSeenUpdated);
    }

    // ---- the picture ----

    /// Null when the player chose none, or when it couldn't be shown to others.
    public async Task<Picture?> ChangeImageFromGallery()
    {
        using var chosen = await ImageUtils.GetImageFromGallery();
        return await ChangeProfilePicture(chosen, FromGallery);
    }

    public async Task<Picture?> ChangeProfilePicture(byte[] bytes, string source, Func<bool>? isWanted = null)
    {
        using var picture = await Task.Run(() => Picture.TryRead(bytes));
        return await ChangeProfilePicture(picture, source, isWanted);
    }

    /// What is done with the picture. The last wish is the one that holds, however slow the line is.
    readonly Turns picturing = new();

    /// Sends its middle to the server, unless it isn't wanted any more once its turn has come.
    /// The last one that was the player's own is kept, for the way back to it.
    public async Task<Picture?> ChangeProfilePicture(Picture? picture, string source, Func<bool>? isWanted = null) =>
        picture is null || source.Length == 0 ? null
        : await picturing.Take(async () => isWanted?.Invoke() == false ? null : await SendPicture(picture, source));

    async Task<Picture?> SendPicture(Picture picture, string source)
    {
        var (square, bytes) = await Task.Run(() => ImageUtils.CropImageToSquare(picture, PictureSize) is var small ? (small, small.ToJpeg()) : default);
        string? before = UserData.Profile?.Image;
        var answer = await UserServices.UpdateProfilePicture(bytes);
        // Without an answer the server may have it all the same, and is asked: every picture has an address of its own.
        if (!ResponseUtils.IsSuccess(this, answer)
            && (Questions.IsAnswer(answer) || !await this.Ask(FetchOwn, TakeOwn) || UserData.Profile?.Image == before))
        {
            square.Dispose();
            ErrorUtils.HandleError(answer.Error, showDefaultError: true);
            return null;
        }
        LocalStorage.TrySaveFile(CurrentPicture, bytes);
        if (source != Facebook) LocalStorage.TrySaveFile(PreviousPicture, bytes);
        await KeepSource(source);
        await FetchProfile(UserID);
        ShowPicture(answer.Data ?? UserData.Profile?.UserPicture, square);
        return square;
    }

    public Task RemoveProfilePicture() => picturing.Take(SendRemoval);

    async Task<bool> SendRemoval()
    {
        var answer = await UserServices.RemoveProfilePicture();
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            ErrorUtils.HandleError(answer.Error, showDefaultError: true);
            return false;
        }
        LocalStorage.DeleteUserFile(CurrentPicture);
        await KeepSource("");
        ShowPicture(null, null);
        return true;
    }

    string pictureSource = "";

    /// It has to arrive: whoever signs out of another service loses the picture from there, and no other one.
    Task KeepSource(string source)
    {
        pictureSource = source;
        return this.Ask(SendSource, static _ => { });
    }

    Task<Response<UserFlagResponse>> SendSource() => RemoteStorage.SetFlag(ProfileFlags, PictureSource, pictureSource);

    /// From the picture of another service back to the player's own; without one, to none.
    public Task TryToSetToPreviousProfilePicture() =>
        LocalStorage.ReadBytes(PreviousPicture) is { } previous ? ChangeProfilePicture(previous, FromGallery) : RemoveProfilePicture();

    void ShowPicture(UserPicture? addresses, Picture? picture)
    {
        UserData.Profile?.SetUserPicture(addresses).TellChange();
        Engine.Get<UploadPhotoManager>()?.NewProfileImage = picture;
        EventManager.Invoke(UIEvent.OnProfileImageChanged, picture);
    }

    /// Whether the player's picture is that of another service. Null without an answer.
    public static async Task<bool?> IsPictureFromFacebook() =>
        await RemoteStorage.GetFlag(ProfileFlags) is var answer && Questions.IsAnswer(answer) ? IsFromFacebook(answer) : null;

    static bool IsFromFacebook(Response<GetUserFlagResponse> flags) =>
        flags.Data?.UserFlags?.GetValueOrDefault(ProfileFlags)?.GetValueOrDefault(PictureSource) == Facebook;

    /// It goes with the account that it came from.
    public Task RemoveFacebookPicture() => this.Ask(RemoveIfFromFacebook, static _ => { });

    /// Another one may still be on its way: only in its turn is it known whose picture the player shows.
    Task<Response<GetUserFlagResponse>> RemoveIfFromFacebook() => picturing.Take(async () =>
    {
        var answer = await RemoteStorage.GetFlag(ProfileFlags);
        if (this.Exists() && IsFromFacebook(answer)) await SendRemoval();
        return answer;
    });
}
