using Hollyrest;
using Stage;

/// A test with the item picker in a real garden, and the catalogue that the server publishes. The first slot is chosen.
public abstract class PickerTest : PlayingTest
{
    /// One of these gardens is open on every day. Their first slots have many fitting items.
    static readonly string[] gardens = ["the-blue-courtyard", "above-the-harbour"];

    protected PickerTest()
    {
        var open = Content.Challenges.SELECT(GameConstants.SQLFilters.LiveChallenges);
        Complete(Manager.TryEnterChallenge(open.First(static challenge => gardens.Contains(Path.GetFileName(challenge.Scene)))));
        Until(static () => DesignManager.IsInsideChallenge && Canvas.TopScreen!.Get<Panel>() is { IsAnimating: false });
        Panel = Canvas.TopScreen!.Below<SelectionPanel>() ?? CreatePanel();
        Choose(0);
    }

    protected SelectionPanel Panel { get; }

    protected static GameData Content => GlobalData.GameData!;
    protected static DesignManager Manager => Engine.Get<DesignManager>()!;
    protected static DesignData Design => Manager.DesignData!;

    /// Creates the picker in the lower part of the screen, where the screen has none.
    static SelectionPanel CreatePanel()
    {
        var panel = Templates.Create("SelectionPanel", Canvas.TopScreen!)!.Get<SelectionPanel>()!;
        panel.Rectangle.AnchorMax = new(1, 0.54f);
        panel.SetData(Design);
        Design.OnChanged += panel.SetDirty;
        return panel;
    }

    protected void Choose(int slot)
    {
        Manager.SelectSpawner(Design.SceneData.Spawners[slot], doubleTap: false, logUndo: true);
        Settle();
    }

    /// Waits until the list has loaded the latest selection.
    protected void Settle()
    {
        Frames(2);
        Until(() => Panel.Object.AllBelow<PendingBlocker>().All(static blocker => !blocker.IsBlocking));
        Frames(30);
    }

    protected void Press(int tab)
    {
        Finger.Tap(Panel.Object.Below<Selector>()!.Tabs[tab]);
        Settle();
    }

    protected ItemButton Tile(int index) => Panel.Object.AllBelow<ItemButton>().First(tile => tile.Index == index);

    protected Container List => Panel.Object.AllBelow<Container>().First(static container => container.Template is ItemButton);

    /// All items of the list, including those that are scrolled out of sight.
    protected List<ItemData> Items
    {
        get
        {
            var list = List;
            return [.. Enumerable.Range(0, list.Count).Select(index => list[index]).OfType<ItemData>()];
        }
    }
}
