using Aldervane.Core;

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

    [Fact]
    public void The_packages_hear_of_links_and_ask_for_permissions()
    {
        CorrowinSdk.Start();
        var heard = new List<string>();
        CorePackage.CoreApi!.OnDeepLinkRequested += link => heard.Add(link.Query);
        CorePackage.CoreApi.OnAldervaneSDKInitComplete += () => heard.Add("ready");
        Frames(1);
        CorePackage.CoreApi.NotifyDeeplink("not a link");
        CorePackage.CoreApi.NotifyDeeplink("hollyrest://garden?plant=rose");

        var phone = new Desktop { AskPlayer = static (permission, answer) => answer(permission == "contacts") };
        IPhone.Current = phone;
        foreach (string permission in (string[])["contacts", "camera"])
            CoreApi.RequestPermission(permission, () => heard.Add($"{permission}: yes"), () => heard.Add($"{permission}: no"));
        Assert.Equal(["ready", "?plant=rose", "contacts: yes", "camera: no"], heard);
        Assert.Equal((true, false), (CoreApi.CheckPermission("contacts"), CoreApi.CheckPermission("camera")));
    }

    static UserIdProvider Users => AldervaneServiceFactory.GetService<UserIdProvider>();
}
