using System.Globalization;

namespace Hollyrest;

// Debug menu and commands that open boxes which the player doesn't have.
public partial class NurtureSeedPackBoxManager
{
    const int TestBox = 1005;

    void AddTools()
    {
        foreach (var box in GlobalData.GameData?.SeedPackBoxes.GetAll() ?? [])
            DebugMenu.AddButton($"{NurtureDebugTools.Folder}/Probabilities/Show Popup for {box.Id}",
                () => CanvasManager.Instance?.OpenPopup<SeedPackBoxInformationPopup>(box.Id));
        foreach (int count in (int[])[2, 3, 4, 5])
            DebugMenu.AddButton($"{NurtureDebugTools.Folder}/TestMultiBox/{count}Set",
                () => ShowTestBox($"{TestBox}{string.Concat(Enumerable.Repeat(" s", count))}"));
        DebugMenu.AddCommand("spbox", ShowTestBox);
    }

    /// The box's number, then a letter for each pack:
    /// n for a new plant, d for one that is there already, f for the first such one, e for enough to trade, s for whatever comes.
    async void ShowTestBox(string? arguments)
    {
        string[] parts = (arguments ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (!int.TryParse(parts.FirstOrDefault(), CultureInfo.InvariantCulture, out int id)
            || GlobalData.GameData?.SeedPackBoxes[id] is not { NurtureIds: { Count: > 0 } plants })
        {
            Log.LogError($"no seed pack box {parts.FirstOrDefault()}");
            return;
        }
        var found = new List<int>();
        foreach (string letter in parts.Skip(1))
        {
            int plant = plants[Random.Shared.Next(plants.Count)];
            await HandleNurtureArg(plant, letter);
            if (Engine.Get<NurtureManager>()?.GetNurtureData(plant).CMSData is null)
            {
                Log.LogError($"no nurtureData for id == {plant}");
                return;
            }
            found.Add(plant);
        }
        ShowSeedPackBoxRewardsPopup(found, id, friendId: 0, shouldQueue: false);
        EventManager.Invoke(InputEvent.OnDebugPressed);
    }

    static async Task HandleNurtureArg(int plant, string letter)
    {
        if (letter == "f") NUFManager.SaveFlag(SaveKeys.NUFFlags.HasSeenDuplicateSeedPack, false);
        if (letter is "n" or "d" or "f")
            await DebugAdjustHelper.AdjustNurtures(plant, -(Engine.Get<NurtureManager>()?.GetNurtureData(plant).GetSeedPackCount() ?? 0));
        if (letter == "n") await NurtureDebugTools.Reset([plant]);
        if (letter is "d" or "f") await DebugAdjustHelper.AdjustNurtures(plant, 2);
        if (letter == "e") await DebugAdjustHelper.AdjustNurtures(plant, GameConstants.Configs.Nurture.TradeInMinSeeds);
    }
}
