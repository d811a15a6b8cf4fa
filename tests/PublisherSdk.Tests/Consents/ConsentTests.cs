using Aldervane.Common.Providers;
using Aldervane.Core;
using Aldervane.Core.Models;

public class ConsentTests : SdkTest
{
    [Fact]
    public void What_the_player_has_consented_to_survives_a_restart()
    {
        CorrowinSdk.Start();
        Assert.Equal(["granted", "unknown", "unknown"], Answers);
        CorePackage.ConsentApi!.SetDataSharingGranted(false);
        CorePackage.ConsentApi.SetCoppaGranted(true);
        CorrowinSdk.Start();
        Assert.Equal(["revoked", "granted", "unknown"], Answers);
    }

    [Fact]
    public void Everyone_hears_of_a_new_answer_once()
    {
        CorrowinSdk.Start();
        var heard = new List<string>();
        var dataSharing = AldervaneServiceFactory.GetService<IDataSharingConsentProvider>();
        CorePackage.ConsentApi!.OnConsentStatusChanged += consent => heard.Add($"{consent.Data.Name} {consent.IsGranted}");
        dataSharing.OnIsConsentGrantedChanged += granted => heard.Add($"sharing {granted}");
        for (int i = 0; i < 2; i++)
        {
            CorePackage.ConsentApi.SetGdprGranted(true);
            // As it is from the start, but now the player has said so himself.
            dataSharing.SetConsentGranted(true);
        }
        Assert.Equal(["GDPR True", "share_data True", "sharing True"], heard);
    }

    static IEnumerable<string> Answers => PlayerConsentData.ConsentsData.Select(static data => CorePackage.ConsentApi!.GetStatus(data).Status);
}
