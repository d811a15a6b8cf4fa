using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Tollmere.Transactions;
using Verrow.Common.LoginRewards;
using Time = Tollmere.Time;

public class NoticeDataTests : ChallengeTest
{
    static readonly string night = """{ "start": 22, "end": 8 }""";

    static DateTime Evening(int hour, int minute = 0) => new(2026, 5, 8, hour, minute, 0, DateTimeKind.Local);

    static PushNotificationData In(double hours, int id = 0) => new() { Title = $"{id}", Time = (long)(hours * Time.Hour) };

    [Fact]
    public void A_notice_comes_back_as_it_went()
    {
        var notice = PushNotificationCreator.SetMessageType(new() { Title = "\"Roses\"", Body = @"C:\garden", Time = 60 },
            AnalyticsStrings.Notifications.MessageType.ChallengeResultsReady);
        notice.SetMetaData("challenge_id", "42", "live_ops_id", "", "unpaired");
        notice.AddScheduleData();
        string json = notice.ToJSON();
        var read = PushNotificationData.FromJSONString(json);
        Assert.Equal(json, read.ToJSON());
        Assert.Equal((notice.Copy, notice.Sent, notice.Type, "42"), (read.Copy, read.Sent, read.Type, read.Metadata.Single().Value));
        Assert.EndsWith("\"metaData\":null}", new PushNotificationData().ToJSON());
        foreach (string damaged in (string[])["", "[1]", "{\"time\":"]) Assert.Equal("parse error", PushNotificationData.FromJSONString(damaged).Title);
        TakeErrors();
    }

    [Theory]
    [InlineData(21, 59, 8, 21, 59)]
    [InlineData(23, 30, 9, 8, 0)]
    [InlineData(3, 10, 8, 8, 0)]
    [InlineData(8, 0, 8, 8, 0)]
    public void Nights_are_quiet(int hour, int minute, int day, int thenHour, int thenMinute)
    {
        ConfigService.Config["notif_local_blackout_times"] = night;
        Loop.UtcNow = Evening(0);
        var notice = new PushNotificationData { Time = Time.GetHowManySecondsFromNow(Evening(hour, minute)) };
        PushNotificationUtils.ApplyBlackoutTime(notice);
        Assert.Equal(new DateTime(2026, 5, day, thenHour, thenMinute, 0), Time.ToDateTime(Time.Now + notice.Time), TimeSpan.FromSeconds(2));
    }

    /// Quiet hours delay a warning that is due at 22:00 to 8:00 the next day, when the challenge is over.
    [Theory]
    [InlineData(21, 20)]
    [InlineData(23, null)]
    public void A_warning_comes_while_there_is_time_or_not_at_all(int end, int? warning)
    {
        ConfigService.Config["notif_local_blackout_times"] = night;
        ConfigService.Config["notif_challenge_expiry_enable"] = "true";
        ConfigService.Config["notif_challenge_in_progress_ahead_time"] = "3600";
        Loop.UtcNow = Evening(12);
        var notice = PushNotificationCreator.CreateChallengeInProgressNotification(AddAt(1, Time.ToLong(Evening(end))));
        Assert.Equal(warning, notice is null ? null : Time.ToDateTime(Time.Now + notice.Time).Hour);
    }

    [Theory]
    [InlineData(6, true)]
    [InlineData(7, false)]
    public void Only_who_can_still_lose_the_last_gift_of_the_week_is_warned(int fetched, bool isWarned)
    {
        Loop.UtcNow = Evening(9);
        Time.SetDirty();
        const int days = 7;
        var week = new UserLoginRewardsDto
        {
            End = Loop.UtcNow.Date.AddDays(days + 1 - fetched), Progress = new() { Progress = fetched, NextReward = fetched },
        };
        var gifts = new RewardTrackCMSData { Required = [.. Enumerable.Range(1, days)], Rewards = [.. Enumerable.Range(1, days).Select(static _ => new List<LineItem>())] };
        Engine.Add<LoginRewardManager>().DailyRewardData = new(week, gifts);
        Assert.Equal(isWarned, PushNotificationCreator.CreateDailyRewardStreakNotification() is not null);
    }

    /// Where a gift's day begins at midnight, in the morning as in Tokyo, or in the afternoon as in Los Angeles.
    [Theory]
    [InlineData(0, 12, true)]
    [InlineData(0, 19, false)]
    [InlineData(9, 12, true)]
    [InlineData(9, 3, false)]
    [InlineData(16, 15, false)]
    [InlineData(16, 17, true)]
    public void A_gift_still_waits_only_until_its_own_day_is_over(int begins, int now, bool isTold)
    {
        Loop.UtcNow = Evening(now).ToUniversalTime();
        Time.SetDirty();
        var week = new UserLoginRewardsDto
        {
            // The data is a day old: the gift wasn't claimed yesterday either.
            Claimable = true, NextRewardTime = Evening(begins).AddDays(-1).ToUniversalTime(),
            End = Loop.UtcNow.AddDays(6), Progress = new() { Progress = 3, NextReward = 3 },
        };
        var gifts = new RewardTrackCMSData { Required = [1, 2, 3, 4, 5, 6, 7], Rewards = [.. Enumerable.Range(1, 7).Select(static _ => new List<LineItem>())] };
        Engine.Add<LoginRewardManager>().DailyRewardData = new(week, gifts);
        Assert.Equal(isTold, PushNotificationCreator.CreateDailyRewardStreakNotification()!.Time > Time.Minute);
    }

    [Fact]
    public void A_beginners_result_is_told_when_it_is_there()
    {
        ConfigService.Config["notif_challenge_result_enable"] = "true";
        ConfigService.Config["time_to_send_nuf_challenge_results"] = """{ "NUF1": 2 }""";
        Loop.UtcNow = Evening(9);
        Time.SetDirty();
        var garden = AddAt(1, 0);
        var notice = PushNotificationCreator.CreateNUFChallengeResultNotification("NUF1", garden.Id, Time.Now)!;
        Assert.Equal(11, Time.ToDateTime(Time.Now + notice.Time).Hour);
        Assert.Contains(garden.Name, notice.Body, StringComparison.Ordinal);
    }

    [Fact]
    public void One_notice_a_day_is_enough()
    {
        Loop.UtcNow = Evening(9);
        Time.SetDirty();
        var results = PushNotificationManager.FilterChallengeNotifications([In(5, 1), null, In(2, 2), In(2, 3), In(-1, 4), In(26, 5)]);
        Assert.Equal(["3", "5"], results.Select(static notice => notice.Title));
        Assert.Null(PushNotificationManager.FilterDailyRewardNotifications(In(25), results, null));
        Assert.Null(PushNotificationManager.FilterDailyRewardNotifications(In(49), results, In(50)));
        Assert.NotNull(PushNotificationManager.FilterDailyRewardNotifications(In(49), results, In(80)));
    }
}
