using Kinloft.Client.Config;
using Kinloft.Client.Services;
using Kinloft.Common;

public class ConfigServiceTests : SessionTest
{
    [Fact]
    public void Settings_are_fetched_until_they_come_and_hold_until_the_next()
    {
        int asked = 0;
        double start = Stage.Loop.UnscaledNow;
        Answers["GET config"] = _ => ++asked < 5
            ? Response.Failure<SettingGetResponse>(Errors.General.ServiceUnavailable)
            : Response.Success(new SettingGetResponse { Settings = { ["season"] = "spring" } });
        Answers["POST users"] = _ => Response.Success(Account(7, "token"));

        ConfigService.IsLoaded = false;
        ConfigService.Initialize();
        Frames(10);
        Assert.Equal(0, asked);
        Assert.False(ConfigService.IsLoaded);

        Users.Create(null);
        Until(() => ConfigService.IsLoaded, .01);
        Assert.Equal("spring", ConfigService.GetConfigValue("season"));
        Assert.Equal(5, asked);
        Assert.True(Stage.Loop.UnscaledNow - start >= .25 + .5 + 1 + 2);
    }

    [Fact]
    public void The_last_runs_settings_hold_while_the_server_is_silent()
    {
        ConfigService.HandleNewConfig(new() { ["season"] = "summer" });
        Answers["POST users"] = _ => Response.Success(Account(7, "token"));
        Assert.Null(Ended(done => Users.Create(done)));
        StartAgain();
        ConfigService.IsLoaded = false;
        ConfigService.Initialize();
        Until(() => ConfigService.IsLoaded);

        Assert.Equal("summer", ConfigService.GetConfigValue("season"));
        Assert.Equal("summer", LocalStorage.GetObject<Dictionary<string, string>>(ConfigService.PersistentConfigPath)?["season"]);
    }
}
