using Hollyrest;
using SkiaSharp;
using Stage;
using Tollmere.Econ;

/// The item picker in a real garden, with the catalogue that the server publishes.
public class PickerTests : PlayingTest
{
    readonly SelectionPanel panel;

    public PickerTests()
    {
        var content = GlobalData.GameData!;
        var manager = Engine.Get<DesignManager>()!;
        var garden = content.Challenges.SELECT([.. GameConstants.SQLFilters.LiveChallenges])[0];
        Complete(manager.TryEnterChallenge(garden));
        Until(static () => DesignManager.IsInsideChallenge);
        panel = Templates.Create("SelectionPanel", Canvas.TopScreen!)!.Get<SelectionPanel>()!;
        panel.Rectangle.AnchorMax = new(1, 0.54f);
        panel.SetData(manager.DesignData);
        manager.DesignData!.OnChanged += panel.SetDirty;
        manager.SelectSpawner(manager.DesignData.SceneData.Spawners[0], false, true);
        Until(() => panel.ItemCount > 0);
        Pass(60);
    }

    static void Pass(int frames) { for (int i = 0; i < frames; i++) Loop.Step(1 / 60.0); }

    static void Save(string name)
    {
        using var picture = Canvas.TopScreen!.Above<Stage.Canvas>()!.ToImage(750, 1624, Color.Parse("#CFE3BE"));
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        WholeFile.Write(Path.Combine(AppContext.BaseDirectory, "artifacts", "picker", name + ".png"), png.AsSpan());
    }

    [Fact]
    public void Look()
    {
        Save("owned");
        Finger.Tap(panel.Object.Below<Selector>()!.Tabs[0].Object);
        Pass(90);
        Save("all");
        Finger.Tap(panel.Object.AllBelow<ItemButton>().First().Object);
        Pass(60);
        Save("placed");
        Finger.Tap(panel.Object.Below<PurchaseButton>()!.Object);
        Pass(200);
        Save("bought");
        panel.SearchBar.OnSelectionSearchBarPressed();
        Pass(60);
        Save("groups");
        Finger.Tap(panel.Object.AllBelow<FilterGroupButton>().First().Object);
        Pass(60);
        Save("filters");
        foreach (int item in (int[])[1002, 2001])
        {
            Canvas.OpenPopup("ItemDetailsPopup", GlobalData.GameData!.Items[item]);
            Pass(30);
            Until(() => Canvas.TopPopup!.AllBelow<ImageLoader>().All(static one => !one.IsPending));
            Pass(60);
            Save($"details {item}");
            Canvas.TopPopup!.Get<ItemDetailsPopup>()!.OnClosePressed();
            Pass(60);
        }
    }
}
