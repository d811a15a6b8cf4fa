namespace Hollyrest;

/// What the challenge is about, as long as no slot is chosen.
public class DesignInstructions : Layout
{
    /// More of them need the room of the footer.
    const int MostWithFooter = 3;

    readonly Label title = null!, brief = null!, hint = null!, climateLocationLabel = null!, climateLocationIcon = null!;
    readonly SceneObject climate = null!, footerLayout = null!, rulesContainer = null!, finishButton = null!, sprout = null!;
    readonly ImageLoader sign = null!;
    readonly LessonLayout lesson = null!;
    readonly RequirementButton rule = null!;
    readonly List<RequirementButton> ruleButtons = [];

    /// What the button does that is there once nothing is missing.
    public Action? Finished { get; set; }

    DesignData? design;
    List<RuleData> rules = [];

    public bool AllRequirementsMet => design is not null && RuleUtils.AreChallengeRequirementsMet(design, rules) && design.AllRequiredSpawnersFilled();

    public override void OnCreate() => lesson.OnChanged = Refresh;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref design)) return;
        var challenge = design.ChallengeData;
        title.Text = challenge.Name;
        (climateLocationLabel.Text, climateLocationIcon.Text) = ClimateUtils.ClimateInLocationString(challenge, colorCoded: true);
        rules = RuleUtils.GetRules(challenge);
        // What is asked for needs the room.
        brief.Text = rules.Count > 0 ? challenge.DescriptionShort : challenge.Description;
        SetRules();
    }

    /// A lesson about a place stands beside the picture that glows there.
    public void ShowSign(SpawnerIcon? place)
    {
        string? picture = place?.GetPicture();
        if (picture is not null) sign.SetData(picture);
        (sign.Object.ActiveSelf, sprout.ActiveSelf) = (picture is not null, picture is null);
    }

    void SetRules()
    {
        ruleButtons.ForEach(static button => button.Object.Remove());
        ruleButtons.Clear();
        foreach (var one in rules)
        {
            var button = rulesContainer.Rectangle!.AddChild(rule);
            button.Index = ruleButtons.Count;
            button.SetData(one);
            var target = button.Get<NUFTarget>();
            target?.SetTarget($"designRequirementButton{button.Index}");
            // A bubble beside the wish would cover the title.
            target?.TooltipAnchor = Rectangle;
            ruleButtons.Add(button);
        }
        rulesContainer.ActiveSelf = rules.Count > 0;
    }

    public override void Refresh()
    {
        base.Refresh();
        Object.ActiveSelf = design is { SelectedSpawner: null };
        if (!Object.ActiveSelf) return;
        lesson.Refresh();
        title.SetActive(!lesson.IsSpeaking);
        climate.ActiveSelf = !lesson.IsSpeaking;
        brief.SetActive(!lesson.IsSpeaking && brief.Text.Length > 0);
        ruleButtons.ForEach(static button => button.Refresh());
        RefreshFinishButton();
    }

    public void OnFinishPressed() => Finished?.Invoke();

    /// Who can finish needs no hint how to begin.
    public void RefreshFinishButton()
    {
        finishButton.ActiveSelf = AllRequirementsMet;
        footerLayout.ActiveSelf = !finishButton.ActiveSelf && !lesson.IsSpeaking && rules.Count <= MostWithFooter;
        string? wishes = design is { EmptyRequiredPlaces: 0 } ? RuleUtils.DescribeOpen(rules, design.EntryData) : null;
        hint.Text = wishes ?? StringConstants.TapAnyIconToBegin;
    }
}
