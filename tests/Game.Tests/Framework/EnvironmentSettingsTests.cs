using Hollyrest;
using Stage;
using static Hollyrest.EnvironmentSettings;

public class EnvironmentSettingsTests : StageTest
{
    readonly bool ownKind = Product.IsDebugBuild;

    public override void Dispose()
    {
        (Product.IsDebugBuild, EnvironmentSettings.Environment, LocalStorage.Configs) = (ownKind, default, null);
        base.Dispose();
    }

    [Fact]
    public void Until_others_are_set_the_game_has_a_server_of_its_own()
    {
        OwnServer = "http://127.0.0.1:1234";
        Assert.Equal((OwnServer, $"{OwnServer}/content"), (Server, CDN));
    }

    [Theory]
    [InlineData(true, Environments.QA, "https://qa")]
    [InlineData(true, Environments.Test, "https://dev")]
    [InlineData(true, (Environments)3, "https://dev")]
    [InlineData(false, Environments.QA, "https://play")]
    public void Only_debug_builds_have_a_choice_of_servers(bool isDebugBuild, Environments environment, string expected)
    {
        Templates.Source = new TemplateTexts(("Servers", """
            <Servers>
              <environments>
                <ServerAddresses environment="Prod" backend="https://play"/>
                <ServerAddresses environment="QA" backend="https://qa"/>
                <ServerAddresses environment="Dev" backend="https://dev"/>
              </environments>
            </Servers>
            """));
        (Product.IsDebugBuild, EnvironmentSettings.Environment) = (isDebugBuild, environment);
        Assert.Equal(expected, Server);
    }

    [Theory]
    [InlineData(true, "QA", Environments.QA)]
    [InlineData(true, null, Environments.Dev)]
    [InlineData(true, "qa", Environments.Dev)]
    [InlineData(false, "QA", Environments.Prod)]
    public void The_environment_is_the_one_that_was_saved(bool isDebugBuild, string? saved, Environments expected)
    {
        Product.IsDebugBuild = isDebugBuild;
        LocalStorage.Configs = new() { ["environment"] = saved };
        Init();
        Assert.Equal(expected, EnvironmentSettings.Environment);
    }
}
