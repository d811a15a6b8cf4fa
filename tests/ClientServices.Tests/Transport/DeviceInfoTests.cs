using Kinloft.Client.Services;
using Kinloft.Common;

namespace ClientServices.Tests.Transport;

public class DeviceInfoTests
{
    [Fact]
    public void The_server_reads_the_device_from_the_query()
    {
        var device = new DeviceInfo
        {
            Version = "2.5 beta", Platform = Platform.Android, PlatformStore = PlatformStore.GoogleCheckout, Bundle = "garden", OS = "14", Device = "Büro PC",
            Locale = "de_AT", Game = 3, BuildType = BuildType.Production, UtcOffsetInMinutes = -330, AppDataId = "id",
            AutoConfigBranch = "roses", AutoConfigHash = "abc",
        };
        string query = device.ToQueryString();
        Assert.StartsWith("c_platform=android&c_version=2.5%20beta&c_bundle=garden&c_os=14&c_device=B%C3%BCro%20PC&c_locale=de_AT&c_push_enabled=False"
            + "&c_crandle_token=&Game=3&c_utc_offset=-330&c_app_data_id=id&", query);
        Assert.EndsWith("&c_build=2&c_store=2&c_google_ad_id=&c_android_id=&c_ac_branch=roses", query);

        device.AutoConfigRefreshTime = 5;
        device.Platform = Platform.iOS;
        Assert.EndsWith("&c_adid=&c_venid=&c_ac_branch=roses&c_ac_refresh_time=5&c_ac_hash=abc", device.ToQueryString());
    }
}
