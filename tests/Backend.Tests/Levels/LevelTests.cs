using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Kinloft.Common.PlayerXp;
using Verrow.Client.Serializers;
using Verrow.Common.Dtos;

public class LevelTests : ServerTest
{
    const string Experience = "1_11", Coins = "1_2";

    [Fact]
    public void Experience_leads_to_levels_and_their_rewards_once()
    {
        var guest = NewGuest();
        using var listener = new Listener(Server, guest);
        Server.Controls.Give(guest.PlayerId, Experience, 650);

        var gained = guest.Post<PlayerXpLevelUpResponse>("player-xp/level-up", null);
        var again = guest.Post<PlayerXpLevelUpResponse>("player-xp/level-up", null);

        Assert.Equal((4, 650), (gained.Data!.Status!.Level, gained.Data.Status.Xp));
        Assert.Equal(4500, gained.Data.Inventory!.Adjustments!.Adjustments!.Single(static item => item.CommodityKey == Coins).Quantity);
        Assert.Equal(Errors.PlayerXp.NotEnoughXp.ErrorCode, again.Error!.ErrorCode);
        Assert.Equal((4, 39_500), (guest.Get<PlayerXpDto>("player-xp").Data!.Level, guest.Balance(Coins)));
        Assert.Equal((650, 4), (listener.Receive<XpChangedEvent>().CurrentXP, listener.Receive<LevelUpEvent>(skipOthers: true).CurrentLevel));
    }

    [Fact]
    public void Nobody_climbs_above_the_top_level()
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, Experience, int.MaxValue);
        var levels = guest.Get<PlayerXpLevelManifestResponse<VerrowXpLevelDto>>("player-xp/manifest").Data!.Levels!;

        Assert.Equal(levels.Keys.Max(), guest.Post<PlayerXpLevelUpResponse>("player-xp/level-up", null).Data!.Status!.Level);
        Assert.Equal(Errors.PlayerXp.AlreadyMaxLevel.ErrorCode, guest.Post<PlayerXpLevelUpResponse>("player-xp/level-up", null).Error!.ErrorCode);
    }

    [Fact]
    public void The_level_table_travels_once()
    {
        var guest = NewGuest();

        var manifest = guest.Get<PlayerXpLevelManifestResponse<VerrowXpLevelDto>>("player-xp/manifest").Data!;

        Assert.Equal((1, 0), (manifest.Levels![1].Level, manifest.Levels[1].RequiredXp));
        Assert.Equal(manifest.Levels.Values.OrderBy(static level => level.RequiredXp), manifest.Levels.Values.OrderBy(static level => level.Level));
        Assert.Equal(manifest.Variant, guest.Get<PlayerXpDto>("player-xp").Data!.Variant);
        Assert.Null(guest.Get<PlayerXpLevelManifestResponse<VerrowXpLevelDto>>("player-xp/manifest", $"&version={manifest.Version}").Data);
    }

    [Fact]
    public void An_inventory_answer_brings_new_experience_along()
    {
        var data = NewGuest().Post<InventoryTransactionResponse>("inventory/adjust", new CommodityCreditRequest
        {
            CommodityKey = Experience,
            Quantity = 30,
        }).Data!.ExtraData!.Data!;

        var xp = new ProtobufSerializer(Serializers.Model).Deserialize<PlayerXpInventoryExtraData>(data[InventoryExtraDataKey.PlayerXp.Value])!.Status!;
        Assert.Equal((1, 30), (xp.Level, xp.Xp));
    }
}
