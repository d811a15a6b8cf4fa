using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// The sign-in of the player's own device.
public class SignInWithGoogleManager() : SingleSignOnManager(SsoType.GooglePlayGame)
{
    protected override void Attach(string token, Action<UserLoginResponse, Action<bool>> onOwnerFound, Action<Error?> callback) =>
        UserService.Instance.AttachGooglePlay(
            token, onOwnerFound, () => UserService.Instance.Update(new GooglePlayGamesRequest { AuthCode = token }, callback), callback);
}
