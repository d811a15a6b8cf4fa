using System.Numerics;

namespace Hollyrest;

/// Staggered entrance: the children of a row, column or list rise into place one after the other whenever it is enabled.
public class RisingCards : Component
{
    /// Maximum number of delays. All later cards rise together, so that a long list doesn't take longer.
    const int MaxDelaySteps = 12;

    readonly Dictionary<SceneObject, Card> cards = [];
    double startTime;

    /// Position from the layout, and the animated position that was set last.
    record struct Card(Vector2 Place, Vector2 Shown);

    public override void OnEnable() => startTime = Loop.Now;

    public override void OnDisable() => Finish();

    public override void OnLateUpdate()
    {
        if (double.IsPositiveInfinity(startTime)) return;
        var motion = Motion.Settings;
        float time = (float)(Loop.Now - startTime);
        if (time >= motion.CardSeconds + motion.CardDelay * MaxDelaySteps) { Finish(); return; }
        for (int i = 0; i < Object.Children.Count; i++)
        {
            float share = Math.Clamp((time - motion.CardDelay * Math.Min(i, MaxDelaySteps)) / motion.CardSeconds, 0, 1);
            Show(Object.Children[i], motion.CardDistance * (1 - (float)motion.CardEase.At(share)));
        }
    }

    /// A layout pass may move the card during the animation. A position other than the one set last is therefore the card's new place.
    void Show(SceneObject item, float below)
    {
        if (item.Rectangle is not { } rectangle) return;
        var place = cards.TryGetValue(item, out var card) && card.Shown == rectangle.AnchoredPosition ? card.Place : rectangle.AnchoredPosition;
        rectangle.AnchoredPosition = place - new Vector2(0, below);
        cards[item] = new(place, rectangle.AnchoredPosition);
    }

    void Finish()
    {
        foreach (var (item, card) in cards)
            if (item is { IsDestroyed: false, Rectangle: { } rectangle } && rectangle.AnchoredPosition == card.Shown) rectangle.AnchoredPosition = card.Place;
        cards.Clear();
        startTime = double.PositiveInfinity;
    }
}
