using System.Globalization;
using Aldervane.Torvane;
using SharedModel;

namespace Hollyrest;

/// Finds the objects that a player could tap at the moment, for scripted tests.
public static class UiLocator
{
    static readonly string[] loudGradients = ["loudLeaf", "loudBloom"];

    /// Finds an object by the name or text of a button or text field, the class of a view, a target's tag, the text of a label, or a path from the log. The
    /// first of these with any match decides; place is the index among its matches, from 1 on.
    public static SceneObject? Find(string name, int place = 1)
    {
        foreach (var alike in Known(name))
            if (alike.Take(place).ToList() is { Count: > 0 } found) return found.ElementAtOrDefault(place - 1);
        return null;
    }

    static IEnumerable<IEnumerable<SceneObject>> Known(string name)
    {
        var words = WithTranslations(name);
        yield return Buttons.Concat(Scene.All<LayoutPressHandler>().Select(static one => one.Object))
            .Concat(Scene.All<TextField>().Select(static one => one.Object)).Distinct()
            .Where(one => (one.Name == name || HasText(one, words)) && IsOnTop(one));
        yield return Scene.All<Layout>().Where(one => one.GetType().Name == name).Select(static one => one.Object).Where(IsOnTop);
        yield return Tagged(name).Append(CanvasManager.Instance?.FindUITarget(name)?.Object).OfType<SceneObject>().Distinct().Where(IsOnTop);
        yield return Scene.All<Label>()
            .Where(label => words.Contains(label.Text) && label.Object.IsVisible() && label.Object.Above<Button>() is not { CanReact: false })
            .Select(static label => label.Object).Where(IsUncovered);
        if (name.Contains('/')) yield return At(name.Split('/')).Where(IsOnTop);
    }

    static IEnumerable<SceneObject> At(string[] path) =>
        path.Skip(1).Aggregate(Scene.Roots.Where(root => root.Name == path[0]),
            static (above, name) => above.SelectMany(one => one.Children.Where(child => child.Name == name)));

    static IEnumerable<SceneObject> Tagged(string name) => Scene.All<NamedTargetTag>().Where(tag => tag.TargetName == name).Select(static tag => tag.Object)
        .Concat(Scene.All<AutomationTag>().Where(tag => tag.AutomationId == name).Select(static tag => tag.Object));

    /// All objects that are in view and react to a click, except for the button that quits the game and what is marked with TorvaneIgnore.
    public static IEnumerable<SceneObject> Pressable()
    {
        var end = WithTranslations(StringConstants.ConfirmQuitButton);
        return Scene.All<IPointerClick>().OfType<Component>().Where(static one => one is not Button { CanReact: false }).Select(static one => one.Object)
            .Where(one => IsOnTop(one) && !HasText(one, end) && one.Above<TorvaneIgnore>() is null);
    }

    /// The next object that a player would probably tap: the tutorial's target, the first item for an empty slot, or the largest loud button.
    public static SceneObject? FindSuggestedTap()
    {
        var marked = Scene.All<NUFPulseEffect>().Select(static mark => mark.Object.Parent)
            .Concat(Scene.All<TooltipPopup>().Select(static bubble => bubble.Target?.Object))
            .OfType<SceneObject>();
        bool isChoosing = GlobalData.DesignData?.SelectedSpawner is { Instance: null };
        return marked.FirstOrDefault(IsOnTop)
            ?? (isChoosing ? FindFirstUnlockedItem() : null)
            ?? Buttons.Where(IsLoud).Where(IsOnTop).MaxBy(static one => one.Rectangle!.WorldArea.Width);
    }

    /// The first item in the picker that isn't locked.
    public static SceneObject? FindFirstUnlockedItem() =>
        Scene.All<ItemButton>().Where(static one => !one.IsLocked).OrderBy(static one => one.Index).Select(static one => one.Object).FirstOrDefault(IsOnTop);

    /// The close button of a popup that has no loud button. A loud button that is disabled counts, too: it may be enabled later.
    public static SceneObject? FindCloseButton()
    {
        if (CanvasManager.Instance?.TopPopup is not { } popup) return null;
        if (popup.AllBelow<Button>().Any(static one => one.Object.IsActive && IsLoud(one.Object))) return null;
        return Buttons.FirstOrDefault(one => popup.Holds(one) && DimPanel.IsCloseButton(one) && IsOnTop(one));
    }

    static bool IsLoud(SceneObject button) => button.AllBelow<Box>().Any(static ground =>
        ground.Gradient is { } own && loudGradients.Any(name => Styles.Get<Gradient>(name).Colors.SequenceEqual(own.Colors)));

    /// Whether the object's centre is in the window, and nothing covers it.
    public static bool IsOnTop(SceneObject item)
    {
        if (item.Rectangle is not { } place || !new Rect(0, 0, Machine.ScreenWidth, Machine.ScreenHeight).Contains(place.WorldArea.Center)) return false;
        for (var hit = Pointers.At(place.WorldArea.Center); hit is not null; hit = hit.Parent)
            if (hit == item) return true;
        return false;
    }

    static bool IsUncovered(SceneObject words) => Pointers.At(words.Rectangle!.WorldArea.Center)?.Holds(words) == true;

    static IEnumerable<SceneObject> Buttons => Scene.All<Button>().Where(static button => button.CanReact).Select(static button => button.Object);

    static bool HasText(SceneObject item, List<string> words) => item.AllBelow<Label>().Any(label =>
        words.Exists(said => label.Text == said || label.Text.EndsWith($" {said}") || label.Text == $"{said} {GameConstants.Icons.checkmark}")
        && label.Object.IsVisible());

    /// Returns the words with their translations into the game's language, since scripts are written in English. Amounts are formatted for that language, too.
    static List<string> WithTranslations(string words)
    {
        List<string> spoken = [words, .. GameText.All.Where(text => text["enUS"] == words).Select(static text => Loc.Get(text.Key))];
        if (long.TryParse(words, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out long amount)) spoken.Add(TextFormat.CurrencyFormat(amount));
        return spoken;
    }
}
