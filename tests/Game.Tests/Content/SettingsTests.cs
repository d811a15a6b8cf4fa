using System.Text.RegularExpressions;
using Hollyrest;
using Kinloft.Client.Config;
using SharedModel;
using Tollmere;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

/// Tests how the game reads its remote configuration.
public class SettingsTests : GameTest
{
    readonly Dictionary<string, string> before = new(ConfigService.Config);

    static void Set(string key, string value) => ConfigService.Config[key] = value;

    [Fact]
    public void A_setting_that_cant_be_read_counts_as_missing()
    {
        Set("rate_app_enabled", "1");
        Set("nurture_version", "3.0");
        Set("rate_app_trigger_levels", "{\"PlayerLevels\":[");
        Assert.Equal((true, 2), (Configs.RateAppEnabled, Configs.Nurture.FeatureVersion));
        Assert.Equal([5, 10, 15, 20], Configs.RateAppTriggerLevels.UserLevels);
        Assert.Equal(3, TakeErrors().Count);
        Set("rate_app_trigger_levels", "null");
        Assert.Equal([5, 10, 15, 20], Configs.RateAppTriggerLevels.UserLevels);

        Set("nurture_max_water_balance", "12");
        Assert.Equal((12, true), (Configs.Nurture.MaxWaterConfigData.Value, Configs.Nurture.MaxWaterConfigData.Enabled));
        Assert.Equal("1_2", Assert.Single(LineItemUtils.ToLineItemList(JSONUtils.ProcessToDict<object>("""{"1_2":5,"1_1":"many","1_9":1}"""))).Key);
        Assert.Equal(2, TakeErrors().Count);
    }

    [Fact]
    public void A_setting_of_many_parts_follows_the_server()
    {
        Assert.False(Configs.Nurture.SendSeedPackConfig.IsEnabledFor(9));
        Set("sending_seed_pack_settings", """{"Enabled":true}""");
        Assert.True(Configs.Nurture.SendSeedPackConfig is { SendThreshold: 5, RarityMax.Count: 3 } terms && terms.IsEnabledFor(4) && !terms.IsEnabledFor(3));
        Set("rv_post_challenge_submit", """{"enabled":true,"frequency":"None","min_level":9}""");
        Assert.Equal(9, Configs.Ads.BonusMinLevel);
        Set("offerwall_sale_banner", """{"start_end_times":null,"image_id":"7"}""");
        Assert.Equal((false, 7), (Configs.Ads.OfferwallSaleBanner.IsActive(Time.Now), Configs.Ads.OfferwallSaleBanner.ImageId));
        Set("default_rv_config", """{"Enabled":true,"Rewards":null}""");
        Assert.Empty(Configs.Ads.GetPlacement("a place").Rewards);
    }

    [Fact]
    public void Every_page_that_the_game_opens_exists()
    {
        var opened = typeof(Configs).GetNestedTypes().Append(typeof(Configs)).SelectMany(static group => group.GetProperties())
            .Select(static setting => setting.PropertyType == typeof(string) ? setting.GetValue(null) as string ?? "" : "")
            .Select(static text => Regex.Match(text, @"/pages/([\w-]+)\?").Groups[1].Value)
            .Where(static page => page.Length > 0).Distinct().ToList();
        Assert.Contains("terms", opened);
        Assert.DoesNotContain(opened, static page => !GameText.All.Any(text => text.Key == $"Page_{page}"));
    }

    [Fact]
    public void A_sale_holds_between_its_start_and_its_end()
    {
        Set("watering_can_sale_enabled", "true");
        Set("watering_can_sale_discount", "0.25");
        Set("watering_can_sale_start", (Time.Now - 60).ToString());
        Set("watering_can_sale_end", (Time.Now + 60).ToString());
        Assert.Equal((1500, 1125, true), (Configs.Nurture.WateringCanPrice, Configs.Nurture.WateringCanSalePrice, Configs.Nurture.WateringCanSaleIsActive));
        Set("watering_can_sale_end", Time.Now.ToString());
        Assert.False(Configs.Nurture.WateringCanSaleIsActive);
    }

    [Theory]
    [InlineData(22, 7, 23, true)]
    [InlineData(22, 7, 7, false)]
    [InlineData(8, 10, 9, true)]
    [InlineData(0, 0, 0, false)]
    public void Quiet_hours_may_reach_over_midnight(int start, int end, int hour, bool isQuiet) =>
        Assert.Equal(isQuiet, new NotificationBlackoutConfigData { Start = start, End = end }.IsBlackoutHour(hour));

    [Fact]
    public void Challenges_pay_what_their_type_says()
    {
        Set("submit_challenge_rewards_daily", """{"1_2":500,"1_1":-1}""");
        Set("friends_gifting_challenge_reward_settings", """{"DailyGiftRewardAmount":1.0}""");
        var rewards = new ChallengeRewardsConfigData();
        rewards.Update();
        Assert.Equal([new LineItem(1, 2, 500), new LineItem(1, 18, 1)], rewards.GetRewardsFromType(1000));
        Assert.Equal([new LineItem(1, 7, 1)], rewards.GetRewardsFromType(1001));
        Assert.Empty(rewards.GetRewardsFromType(1004));
    }

    public override void Dispose()
    {
        ConfigService.Config.Clear();
        foreach (var (key, value) in before) ConfigService.Config[key] = value;
        base.Dispose();
    }
}
