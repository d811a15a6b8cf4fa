using Kinloft.Common;

namespace Kinloft.Client.Services;

/// Who is playing on this device.
public class UserService : Singleton<UserService>
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(UserService));

    /// Nobody, when null. The secret key is the session token of every call.
    public DeviceUserDto? User { get; private set; }

    public bool IsLoggedIn => User is not null;

    /// Keeps the user for the next start.
    public void PersistUserInfo() => DiskBasedCache.Set(CacheKey.UserKey, User, serializeInMainThread: true);

    /// Who began without a network gets an account with the first answer, and carries on with it.
    public void HandleReceivedGuestUser(int userId, string sessionToken)
    {
        logger.Trace("Received a session token for user id {0}", userId);
        if (User is null || !string.IsNullOrEmpty(User.SecretKey))
            return;

        logger.Trace("UserService storing session token for created guest user {0}...", userId);
        if (userId > 0)
            User.Id = userId;
        User.SecretKey = sessionToken;
        PersistUserInfo();
        ClientIdentifier.IsTemporaryOfflineUser = false;
    }
}
