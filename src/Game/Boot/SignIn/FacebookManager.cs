using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// A sign-in that also brings a name, a picture and friends along.
public class FacebookManager() : SingleSignOnManager(SsoType.Facebook), ILoadable
{
    const int MinNameLength = 3, MaxNameLength = 19;
    const string FriendsPermission = "user_friends";

    /// Seconds. Until the picture is there, the player can't choose another one.
    const double PictureTimeoutSeconds = 6;

    List<string> grantedPermissions = [];

    public Task? Loadable { get; private set; }

    /// Whether the player lets his friends find him.
    public bool IsGrantingFriendsPermission => grantedPermissions.Contains(FriendsPermission);

    public override void OnCreate()
    {
        base.OnCreate();
        if (IsConnected) Loadable = FetchAccountData();
        this.Listen(UIEvent.OnSSOLogin, who => { if (who == this) EventManager.Invoke(GameEvent.OnFBConnectionChanged, true); });
        this.Listen(UIEvent.OnSSOLogout, who => { if (who == this) EventManager.Invoke(GameEvent.OnFBConnectionChanged, false); });
    }

    protected override void Attach(string token, Action<UserLoginResponse, Action<bool>> onOwnerFound, Action<Error?> callback) =>
        UserService.Instance.AttachFacebookAccessToken(token, false, onOwnerFound, callback);

    static ProfileData? Profile => GlobalData.UserData?.Profile;

    /// Takes over the name, picture and friends of the Facebook account. Race: a name or picture that the player chooses before Facebook answers is kept.
    protected override async void OnAttached()
    {
        var (name, picture) = (Profile?.Name, Profile?.Image);
        var me = await FetchAccountData();
        if (!this.Exists()) return;
        if (me.Count > 0)
        {
            if (Profile?.Name == name) await SetNameToFacebookName(me.GetString("name"));
            EventManager.Invoke(GameEvent.OnFBFriendsUpdated, me.GetDict("friends"));
            EventManager.Invoke(UIEvent.OnProfileDataChanged);
        }
        // Asks Facebook for the picture again, so it may succeed even if the request above has failed.
        await SetProfilePhotoToFacebookPhoto(() => Profile?.Image == picture);
    }

    /// Fetches the player's data and permissions from Facebook. Returns an empty dictionary if it can't be reached.
    async Task<Dictionary<string, object?>> FetchAccountData()
    {
        var me = await Account.Resume() ? LocalStorage.ParseJsonDictionary(await Account.FetchProfile()) : [];
        if (me.Count == 0) return me;
        var answers = me.GetDict("permissions").GetList("data").OfType<Dictionary<string, object?>>().ToList();
        foreach (var one in answers) Log.LogChannel($"{one.GetString("permission")}: {one.GetString("status")}");
        grantedPermissions = [.. answers.Where(static one => one.GetString("status") == "granted").Select(static one => one.GetString("permission"))];
        return me;
    }

    static async Task SetNameToFacebookName(string name)
    {
        if (name.Length == 0 || Profile is not { } profile || Engine.Get<UserManager>() is not { } user) return;
        string before = profile.Name;
        profile.Name = TextFormat.SanitizeForProfileValidation(name, MinNameLength, MaxNameLength);
        var answer = await user.SetName(profile);
        if (answer is { IsSuccess: true, Data.Profile: { } accepted }) profile.SetFromFacebook(accepted);
        else profile.Name = before;
    }

    // ---- sharing ----

    public Task<bool> FBShare(string description, string url, Action<bool>? callback = null) => Alone(IsConnected, async () =>
    {
        var (result, _) = await IShareSheet.Current.Share($"{Product.Name}\n{description}\n{url}");
        if (result == ShareResult.NotShared) Log.LogChannel("Sharing with facebook was canceled", Log.Channel.Login);
        return result != ShareResult.NotShared;
    }, callback);

    // ---- profile picture ----

    /// Returns the picture's address, or an empty string.
    public async Task<string> GetFacebookProfilePicture() => (await FetchAccountData()).GetDict("picture").GetDict("data").GetString("url");

    /// Returns false if the picture can't be loaded.
    public async Task<bool> SetProfilePhotoToFacebookPhoto(Func<bool>? isWanted = null)
    {
        // An account that was linked on another device may not be signed in to Facebook on this one.
        if (!IsConnected || !await Account.Resume() && !await Account.SignIn()) return false;
        using var request = new WebRequest("GET", await GetFacebookProfilePicture());
        await request.Send(PictureTimeoutSeconds);
        if (request.Result != WebResult.Success) return false;
        if (Engine.Get<UserManager>() is { } user) await user.ChangeProfilePicture(request.Data, UserManager.Facebook, isWanted);
        return true;
    }
}
