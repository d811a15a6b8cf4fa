using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Lists rewards, either as a preview or once they were granted. Granted ones show their amounts one after another, and coins and diamonds fly to the balance.
public class RewardInfoPopup : Panel<RewardInfoPopup.Data>
{
    /// An empty subtitle is replaced by the number of days until the next step of the reward track.
    public new sealed record Data(string TitleText, string SubtitleText, List<LineItem> Rewards,
        bool Rewarded = false, RewardTrackData? RewardTrackData = null);

    const int FewRewards = 3, ManyRewards = 6;
    const double RevealDelay = 0.25;
    const float StaggerSeconds = 0.075f;

    readonly Label text = null!, subtitle = null!;
    readonly Container container = null!;
    readonly Layout itemLayout = null!, currencyLayout = null!, seedPackBoxLayout = null!;

    /// The list, whose height depends on the number of rewards.
    readonly Rectangle root = null!;

    public Vector2 GridSpacing { get; set; } = new(24.65f, 0);
    public float HighRewardsHeight { get; set; } = 1000;
    public float LowRewardsHeight { get; set; } = 700;
    public float EndlessOfferHeight { get; set; } = 450;

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    protected override void Take(Data shown)
    {
        text.Text = shown.TitleText;
        subtitle.Text = shown.SubtitleText.Length > 0 ? shown.SubtitleText : GetDaysLeft(shown.RewardTrackData);
        subtitle.SetActive(subtitle.Text.Length > 0);
        root.Height = shown.Rewards.Count switch { > ManyRewards => HighRewardsHeight, > FewRewards => LowRewardsHeight, _ => EndlessOfferHeight };
        Fill(shown.Rewards);
        if (shown.Rewarded) _ = Reveal(shown.Rewards);
    }

    static string GetDaysLeft(RewardTrackData? track)
    {
        if (track is null || track.NextRequired - track.Progress is not (> 0 and var days)) return "";
        return SafeSet.Format(days == 1 ? StringConstants.LoginRewards.RewardInfoLoginDay : StringConstants.LoginRewards.RewardInfoLoginDays,
            "daysLeft", $"{days}");
    }

    void Fill(List<LineItem> rewards)
    {
        container.Clear();
        int columns = Math.Max(1, (int)((container.ContentSize.X + GridSpacing.X) / (itemLayout.RectTransform.Width + GridSpacing.X)));
        container.ChildLayout = new GridLayout(columns) { CellSize = itemLayout.RectTransform.Size, Options = new(GridSpacing) };
        var items = rewards.Where(LineItemUtils.IsItem).Select(static item => item.id).Distinct();
        container.PushList(items.Select(static id => GlobalData.GameData?.Items.GetLocalized(id)).OfType<ItemData>(), itemLayout);
        container.PushList(rewards.Where(LineItemUtils.IsCurrency), currencyLayout);
        container.PushList(rewards.Where(LineItemUtils.IsSeedPackBox), seedPackBoxLayout);
    }

    public IEnumerable<T> GetInstances<T>() where T : Layout => container.Instances.OfType<T>();

    async Task Reveal(List<LineItem> rewards)
    {
        await Wait.Seconds(RevealDelay);
        if (this.Exists() && IsActiveAndEnabled) ShowAmounts(rewards);
    }

    void ShowAmounts(List<LineItem> rewards)
    {
        var sequence = new Sequence();
        int place = 0;
        foreach (var row in GetInstances<RewardItemInfoButton>())
        {
            long amount = rewards.Where(reward => reward.IsItem() && reward.id == row.ItemId).Sum(static reward => reward.c);
            row.AddShowRewardAmountToSequence(sequence, new(Table.Item, row.ItemId, amount), StaggerSeconds * place++);
        }
        sequence.Append(FlyToPurse(rewards));
        _ = EffectsLayerController.Play(sequence, rewards);
    }

    Sequence FlyToPurse(List<LineItem> rewards)
    {
        var flights = new Sequence();
        foreach (var reward in rewards.Where(static reward => reward.IsCoinsOrDiamonds()))
        {
            var from = GetInstances<CurrencyInfoButton>().FirstOrDefault(row => row.ItemId == reward.id)?.Object ?? Object;
            flights.Insert(0, EffectsLayerController.Controller?.GetPlayCurrencyAnimation([reward], from.Position, null).Sequence);
        }
        return flights;
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        Engine.Get<LoginRewardManager>()?.TryShowNextRewardPopup();
        _ = Engine.Get<NurtureSeedPackBoxManager>()?.TryOpenSeedPackBoxes();
    }
}
