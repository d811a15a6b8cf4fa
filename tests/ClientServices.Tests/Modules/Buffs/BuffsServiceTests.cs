using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Modules.Buffs;
using Stage;

public sealed class BuffsServiceTests : PlayerTest
{
    readonly List<string> changes = [];
    readonly List<UserBuffDto> onServer = [];

    static BuffsService Buffs => CommonServiceFactory.GetService<BuffsService>();

    IEnumerable<string?> Active => Buffs.ActiveUserBuffs.Select(buff => buff.Type).Order();

    protected override void Configure(KinloftServicesConfiguration settings)
    {
        (settings.IsBuffsServiceEnabled, settings.StackTimeBasedBuffsByType) = (true, true);
        Answers["GET buffs/manifest"] = _ => Response.Success(new BuffsManifest
        {
            Version = "1",
            Buffs = new()
            {
                ["sun"] = new() { Id = "sun", CommodityKey = "sun", Type = "growth", Duration = TimeSpan.FromHours(1) },
                ["lamp"] = new() { Id = "lamp", CommodityKey = "lamp", Type = "growth", Duration = TimeSpan.FromHours(2) },
                ["gnome"] = new() { Id = "gnome", CommodityKey = "gnome", Type = "luck" },
            },
        });
        Answers["GET buffs/me/active"] = _ => Response.Success(onServer.ToList());
        DomainEvents.RegisterDomainEventHandler<ActiveBuffsChangedDomainEvent>(change => changes.Add(
            string.Join(' ', change.BuffsActivated.Select(buff => $"+{buff.Type}").Concat(change.BuffsDeactivated.Select(buff => $"-{buff.Type}")))));
    }

    void BeReady()
    {
        Until(() => Buffs.AreUserBuffsLoaded, 0.1);
        Inventory.UpdateEntireInventoryLocally(Owned(("gnome", 0), ("sun", 0), ("lamp", 0)));
    }

    [Fact]
    public void What_is_owned_takes_effect_at_once_and_ends_in_time()
    {
        BeReady();
        foreach (string one in (string[])["sun", "lamp", "gnome"]) OfflineInventoryUtility.Credit(one, 1);
        Assert.Equal(["growth", "luck"], Active);
        Assert.Equal(3, (Buffs.ActiveUserBuffs[0].Expiry!.Value - Loop.UtcNow).TotalHours, 0.01);

        Loop.Step(3.1 * 3600);
        Frames(2, seconds: 1);
        OfflineInventoryUtility.Credit("gnome", -1);
        Assert.Empty(Active);
        Assert.Equal(["+growth", "+luck", "-growth", "-luck"], changes);
    }

    [Fact]
    public void What_lasts_for_ever_only_grows()
    {
        onServer.Add(new() { Type = "growth", CommodityKey = "sun", Expiry = DateTime.MaxValue });
        BeReady();
        Buffs.HandleInventoryItemQuantityChangedByClient("lamp", 1);
        Assert.True(Assert.Single(Buffs.ActiveUserBuffs).IsPermanent);

        Buffs.SetActiveUserBuffs([new() { Type = "luck" }]);
        Assert.Equal(["growth", "luck"], Active);
        Users.Logout();
        Buffs.HandleInventoryItemQuantityChangedByClient("sun", long.MaxValue);
        Assert.True(Assert.Single(Buffs.ActiveUserBuffs).IsPermanent);
    }

    [Fact]
    public void A_buff_runs_out_while_the_game_is_closed_and_others_are_still_there()
    {
        BeReady();
        OfflineInventoryUtility.Credit("sun", 1);
        OfflineInventoryUtility.Credit("gnome", 1);
        UntilWritten();
        // Without this response, buffs can come only from the device.
        Answers.Remove("GET buffs/me/active");
        End();
        Loop.Step(2 * 3600);
        StartAgain();
        Assert.Equal(["luck"], Active);
    }

    [Fact]
    public void The_next_player_has_only_his_own()
    {
        onServer.Add(new() { Id = "gnome", Type = "luck" });
        BeReady();
        Assert.Equal("gnome", Assert.Single(Buffs.ActiveUserBuffDefinitions).Id);
        onServer.Clear();

        Users.Logout();
        Assert.Empty(Active);
        Answers["POST users"] = _ => Response.Success(Account(8, "another token"));
        Assert.Null(Ended(done => Users.Create(done)));
        BeReady();
        Assert.Empty(Active);
        Assert.Equal(["+luck", "-luck"], changes);
    }
}
