public class IdentityTests : SdkTest
{
    [Fact]
    public void The_packages_know_the_player_from_the_start()
    {
        CorrowinSdk.Start();
        Assert.Null(Users.UserId);
        var heard = new List<string?>();
        Users.OnUserIdChanged += heard.Add;
        Users.UserIdChanged("320");
        CorrowinSdk.Start();
        Assert.Equal("320", Users.UserId);
        Users.UserIdChanged("");
        CorrowinSdk.Start();
        Assert.Null(Users.UserId);
        Assert.Equal(["320"], heard);
    }

    static UserIdProvider Users => AldervaneServiceFactory.GetService<UserIdProvider>();
}
