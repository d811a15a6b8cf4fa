using Hollyrest;
using Verrow.Common.OneTreePlanted;
using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

sealed class TreeSamples : Samples
{
    public TreeSamples()
    {
        Add("OneTreePlantedPurchasePopup", static () => Trees(12));
        Add("OneTreePlantedConfirmationPopup", new List<int>());
        Add("OneTreePlantedInfoPopup", static () => Trees(12), ("begun", static () => Trees(0)));
        Add("TreesInfoLayout", static () => Trees(12), ("begun", static () => Trees(0)));
        Add("TreesAboutLayout", static () => Trees(12));
        Add("TreeRegionButtonLayout", new TreeRegionButtonData("Europe", "europe", OneTreePlantedLocation.Europe),
            ("long", new TreeRegionButtonData("Dort pflanzen, wo gerade am meisten Platz für einen Baum ist", "", OneTreePlantedLocation.Asia)));
        Add("TreeLabelLayout", static () => StringConstants.OTP.OrChoose);
        Add("RegionCounterLayout", new OneTreePlantedLocationData(3, "Europe", 4));
        Add("OneTreePlantedTab", new UserData(1) { OneTreePlanted = new() { UserCount = 12_345 } });
    }

    static OneTreePlantedStatusData Trees(int own)
    {
        var planted = new OneTreePlantedUserData();
        planted.Set(new OneTreePlantedUserStatus
        {
            UserCount = own,
            LocationCount = own == 0 ? [] : [new() { Name = "Asia", Count = own - 2 }, new() { Name = "Europe", Count = 2 }],
        });
        return new(5423, new() { [GlobalData.UserId] = planted });
    }
}
