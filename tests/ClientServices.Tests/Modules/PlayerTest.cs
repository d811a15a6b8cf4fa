using Kinloft.Client.Services;
using Kinloft.Common;

/// Base class for tests with a logged-in player and a scripted server.
public abstract class PlayerTest : SessionTest
{
    protected PlayerTest()
    {
        Answers["POST users"] = _ => Response.Success(Account(7, "token"));
        Assert.Null(Ended(done => Users.Create(done)));
    }

    protected static InventoryService Inventory => CommonServiceFactory.GetService<InventoryService>();

    protected static InventoryResponse Owned(params ReadOnlySpan<(string Key, long Count)> items)
    {
        var owned = new InventoryResponse();
        foreach (var (key, count) in items) owned.OwnedItems[key] = new() { Count = count };
        return owned;
    }

    /// Waits some frames after the last call, since responses are passed on in later frames.
    protected static void UntilQuiet()
    {
        int quietFrames = 0;
        Until(() => (quietFrames = IsBusy ? 0 : quietFrames + 1) > 3);
    }
}
