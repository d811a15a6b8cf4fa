namespace Hollyrest;

// Debug menu: shows one of the player's own entries on the voting screen, chosen by its index.
public partial class VoteScreen
{
    const string Tools = "Vote Screen";

    public override void OnEnable()
    {
        if (!BuildSettings.IsDebugBuild || DebugMenu.OptionExists($"{Tools}/Set To Entry")) return;
        DebugMenu.AddButton($"{Tools}/Set To Entry", SetLayouts);
        DebugMenu.SetOrderIndex($"{Tools} >", -10);
    }

    async void SetLayouts()
    {
        if (GlobalData.UserData is not { Profile: { } owner, ChallengeEntries: { } entries } || Engine.Get<ChallengeManager>() is not { } manager) return;
        if (entries.Values.ElementAtOrDefault(DebugMenu.InputInt) is not { } id) return;
        var entry = await manager.FetchEntryDetails(id);
        if (!this.Exists() || !Object.IsActive) return;
        foreach (var layout in (VoteLayout[])[upper, lower]) layout.SetData(new VoteLayout.LayoutData(entry, owner));
        SetEnabled(false);
    }
}
