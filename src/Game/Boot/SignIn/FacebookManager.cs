using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// A sign-in that also brings a name, a picture and friends along.
public class FacebookManager() : SingleSignOnManager(SsoType.Facebook), ILoadable
{
    const int ShortestName = 3, LongestName = 19;
    const string FriendsPermission = "user_friends";

    /// Seconds. Until the picture is there, the player can't choose another one.
    const double Patience = 6;

    List<string> grantedPermissions = [];

    public Task? Loadable { get; private set; }

    /// Whether the player lets his friends find him.
    public bool IsGrantingFriendsPermission => grantedPermissions.Contains(FriendsPermission);

    public override void OnCreate()
    {
        base.OnCreate();
        if (IsConnected) Loadable = Describe();
        this.Listen(UIEvent.OnSSOLogin, who => { if (who == this) EventManager.Invoke(GameEvent.OnFBConnectionChanged, true); });
        this.Listen(UIEvent.OnSSOLogout, who => { if (who == this) EventManager.Invoke(GameEvent.OnFBConnectionChanged, false); });
    }

    protected override void Attach(string token, Action<UserLoginResponse, Action<bool>> onOwnerFound, Action<Error?> callback) =>
        UserService.Instance.AttachFacebookAccessToken(token, false, onOwnerFound, callback);

    static ProfileData? Profile => GlobalData.UserData?.Profile;

    /// The player brings along who he is there, as far as he hasn't chosen otherwise until Facebook answers.
    protected override async void OnAttached()
    {
        var (name, picture) = (Profile?.Name, Profile?.Image);
        var me = await Describe();
        if (!this.Exists()) return;
        if (me.Count > 0)
        {
            if (Profile?.Name == name) await TakeName(me.GetString("name"));
            EventManager.Invoke(GameEvent.OnFBFriendsUpdated, me.GetDict("friends"));
            EventManager.Invoke(UIEvent.OnProfileDataChanged);
        }
        // He is asked for it anew.
        await SetProfilePhotoToFacebookPhoto(() => Profile?.Image == picture);
    }

    /// Empty while Facebook is out of reach, as it may also have been at the start.
    async Task<Dictionary<string, object?>> Describe()
    {
        var me = await Account.Resume() ? LocalStorage.ParseJsonDictionary(await Account.Describe()) : [];
        if (me.Count == 0) return me;
        var answers = me.GetDict("permissions").GetList("data").OfType<Dictionary<string, object?>>().ToList();
        foreach (var one in answers) Log.LogChannel($"{one.GetString("permission")}: {one.GetString("status")}");
        grantedPermissions = [.. answers.Where(static one => one.GetString("status") == "granted").Select(static one => one.GetString("permission"))];
        return me;
    }

    static async Task TakeName(string name)
    {
        if (name.Length == 0 || Profile is not { } profile || Engine.Get<UserManager>() is not { } user) return;
        string before = profile.Name;
        profile.Name = TextFormat.SanitizeForProfileValidation(name, ShortestName, LongestName);
        var answer = await user.SetName(profile);
        if (answer is { IsSuccess: true, Data.Profile: { } accepted }) profile.SetFromFacebook(accepted);
        else profile.Name = before;
    }

    // ---- what he tells there ----

    public Task<bool> FBShare(string description, string url, Action<bool>? callback = null) => Alone(IsConnected, async () =>
    {
        var (result, _) = await IShareSheet.Current.Share($"{Product.Name}\n{description}\n{url}");
        if (result == ShareResult.NotShared) Log.LogChannel("Sharing with facebook was canceled", Log.Channel.Login);
        return result != ShareResult.NotShared;
    }, callback);

    // ---- his picture there ----

    /// Its address; empty when there is none.
    public async Task<string> GetFacebookProfilePicture() => (await Describe()).GetDict("picture").GetDict("data").GetString("url");

    /// False when it can't be had.
    public async Task<bool> SetProfilePhotoToFacebookPhoto(Func<bool>? isWanted = null)
    {
        // Whoever comes from another device hasn't signed in there on this one.
        if (!IsConnected || !await Account.Resume() && !await Account.SignIn()) return false;
        using var request = new WebRequest("GET", await GetFacebookProfilePicture());
        await request.Send(Patience);
        if (request.Result != WebResult.Success) return false;
        if (Engine.Get<UserManager>() is { } user) await user.ChangeProfilePicture(request.Data, UserManager.Facebook, isWanted);
        return true;
    }
}
