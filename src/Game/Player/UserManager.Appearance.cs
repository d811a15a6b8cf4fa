using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.User;
using Verrow.Common.UserFlag;

namespace Hollyrest;

// Changes the player's title, name and picture.
public partial class UserManager
{
    const string PendingTitles = SaveKeys.Titles.FileName;

    const string ProfileFlags = SaveKeys.ProfileFlags.FileName, PictureSourceKey = SaveKeys.ProfileFlags.ProfilePictureSourceKey;
    const string CurrentPictureFile = SaveKeys.Paths.UserProfileImage, PreviousPictureFile = SaveKeys.Paths.UserProfilePreviousImage;
    const int PictureSize = 512;

    /// Sources of a profile picture, as stored on the server.
    public const string Facebook = SaveKeys.ProfileFlags.ProfilePictureSourceValues.Facebook, FromGallery = SaveKeys.ProfileFlags.ProfilePictureSourceValues.Gallery;

    // ---- titles ----

    /// Returns the titles that the player can choose from. They are fetched first, since he may have earned some on another device; null if that fails.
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

    /// Removes titles if a later one of the same collection has a higher rank.
    static List<int> RemoveLesserTitles(List<int> ids, GameData content)
    {
        return [.. ids.Where((id, i) => !ids.Skip(i + 1).Any(other => Collection(id) != 0 && Collection(other) == Collection(id) && Rank(other) > Rank(id)))];

        int Collection(int title) => content.TitleToCollectionsMap.GetValueOrDefault(title);
        int Rank(int title) => content.TitleRankMap.GetValueOrDefault(title);
    }

    /// Title that the player chose last, to recognise stale responses.
    int wantedTitle;

    /// Optimistic update: the title shows at once, and is reverted if the server refuses it. After a lost response, the profile is fetched to find out whether
    /// the change has arrived.
    public async Task SetTitle(int id)
    {
        if (UserData.Profile is not { } profile) return;
        int before = profile.TitleId;
        Show(wantedTitle = id);
        var answer = await changes.While(profileQueue.Run(() => UserServices.UpdateTitle(profile)));
        if (wantedTitle != id) return;
        bool isSet = answer.IsSuccess
            || !RetriedRequests.IsFinalResponse(answer) && await this.Ask(RequestOwnProfile, UpdateOwnProfile) && profile.TitleId == id;
        if (wantedTitle != id) return;
        // Race condition: a profile that was requested before the change may have brought the old title back.
        Show(isSet ? id : before);
        if (!isSet) ErrorUtils.HandleError(answer.Error);

        void Show(int title)
        {
            if (profile.TitleId == title) return;
            profile.TitleId = title;
            EventManager.Invoke(UIEvent.OnProfileDataChanged, profile);
        }
    }

    public Task<Response<UpdateProfileResponse>> SetName(ProfileData profile) => changes.While(profileQueue.Run(() => UserServices.UpdateName(profile)));

    Task<Response<GetProfilesResponse>> RequestOwnProfile() => GetProfiles([UserID]);

    void UpdateOwnProfile(Response<GetProfilesResponse> answer)
    {
        ParseProfilesResponse([UserID], answer.Data);
        EventManager.Invoke(UIEvent.OnProfileDataChanged, UserData.Profile);
    }

    static List<string> UnseenTitles =>
        [.. LocalStorage.GetFlags(PendingTitles).Where(static title => title.Value is not false).Select(static title => title.Key)];

    /// Returns the number of titles that the player has won but not looked at yet.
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

    /// Returns the new picture, or null if the player chose none or the upload failed.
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

    /// Queue for changes of the picture. They are sent one after another, so that the last one wins even on a slow connection.
    readonly RequestQueue pictureQueue = new();

    /// Sends the picture, cropped to a square, unless isWanted returns false when its turn comes. The last picture that isn't from Facebook is also kept on the
    /// device, to restore it later.
    public async Task<Picture?> ChangeProfilePicture(Picture? picture, string source, Func<bool>? isWanted = null) =>
        picture is null || source.Length == 0 ? null
        : await pictureQueue.Run(async () => isWanted?.Invoke() == false ? null : await SendPicture(picture, source));

    async Task<Picture?> SendPicture(Picture picture, string source)
    {
        var (square, bytes) = await Task.Run(() => ImageUtils.CropImageToSquare(picture, PictureSize) is var small ? (small, small.ToJpeg()) : default);
        string? before = UserData.Profile?.Image;
        var answer = await UserServices.UpdateProfilePicture(bytes);
        // Lost response: the upload may have succeeded. Each picture has its own address, so the profile's address has changed if it did.
        if (!ResponseUtils.IsSuccess(this, answer)
            && (RetriedRequests.IsFinalResponse(answer) || !await this.Ask(RequestOwnProfile, UpdateOwnProfile) || UserData.Profile?.Image == before))
        {
            square.Dispose();
            ErrorUtils.HandleError(answer.Error, showDefaultError: true);
            return null;
        }
        LocalStorage.TrySaveFile(CurrentPictureFile, bytes);
        if (source != Facebook) LocalStorage.TrySaveFile(PreviousPictureFile, bytes);
        await SavePictureSource(source);
        await FetchProfile(UserID);
        ShowPicture(answer.Data ?? UserData.Profile?.UserPicture, square);
        return square;
    }

    public Task RemoveProfilePicture() => pictureQueue.Run(SendRemoval);

    async Task<bool> SendRemoval()
    {
        var answer = await UserServices.RemoveProfilePicture();
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            ErrorUtils.HandleError(answer.Error, showDefaultError: true);
            return false;
        }
        LocalStorage.DeleteUserFile(CurrentPictureFile);
        await SavePictureSource("");
        ShowPicture(null, null);
        return true;
    }

    string pictureSource = "";

    /// Saves the picture's source on the server, with retries. When the player signs out of Facebook, only a picture from there is removed.
    Task SavePictureSource(string source)
    {
        pictureSource = source;
        return this.Ask(SendPictureSource, static _ => { });
    }

    Task<Response<UserFlagResponse>> SendPictureSource() => RemoteStorage.SetFlag(ProfileFlags, PictureSourceKey, pictureSource);

    /// Restores the player's own picture from before the one from Facebook. Without one, the picture is removed.
    public Task TryToSetToPreviousProfilePicture() =>
        LocalStorage.ReadBytes(PreviousPictureFile) is { } previous ? ChangeProfilePicture(previous, FromGallery) : RemoveProfilePicture();

    void ShowPicture(UserPicture? addresses, Picture? picture)
    {
        UserData.Profile?.SetUserPicture(addresses).RaiseChanged();
        Engine.Get<UploadPhotoManager>()?.NewProfileImage = picture;
        EventManager.Invoke(UIEvent.OnProfileImageChanged, picture);
    }

    /// Returns whether the player's picture is from Facebook, or null if the request failed.
    public static async Task<bool?> IsPictureFromFacebook() =>
        await RemoteStorage.GetFlag(ProfileFlags) is var answer && RetriedRequests.IsFinalResponse(answer) ? IsFromFacebook(answer) : null;

    static bool IsFromFacebook(Response<GetUserFlagResponse> flags) =>
        flags.Data?.UserFlags?.GetValueOrDefault(ProfileFlags)?.GetValueOrDefault(PictureSourceKey) == Facebook;

    /// Removes the picture after the player has signed out of Facebook, if it is from there.
    public Task RemoveFacebookPicture() => this.Ask(RemoveIfFromFacebook, static _ => { });

    /// Queued behind pending changes of the picture, because its source is only known after them.
    Task<Response<GetUserFlagResponse>> RemoveIfFromFacebook() => pictureQueue.Run(async () =>
    {
        var answer = await RemoteStorage.GetFlag(ProfileFlags);
        if (this.Exists() && IsFromFacebook(answer)) await SendRemoval();
        return answer;
    });
}
