namespace Hollyrest;

/// Panel that describes the challenge and lists its requirements while no slot is selected.
public class DesignInstructions : Layout
{
    /// Largest number of requirements that leaves room for the footer.
    const int MaxRulesWithFooter = 3;

    readonly Label title = null!, brief = null!, climateLocationLabel = null!;
    readonly IconElement climateLocationIcon = null!;
    readonly SceneObject footerLayout = null!, rulesContainer = null!, finishButton = null!;
    readonly RequirementButton rule = null!;
    readonly List<RequirementButton> ruleButtons = [];

    /// Called when the finish button is pressed, which shows once all requirements are met.
    public Action? Finished { get; set; }

    DesignData? design;
    List<RuleData> rules = [];

    public bool AllRequirementsMet => design is not null && RuleUtils.AreChallengeRequirementsMet(design, rules) && design.AllRequiredSpawnersFilled();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref design)) return;
        var challenge = design.ChallengeData;
        title.Text = challenge.Name;
        climateLocationLabel.Text = ClimateUtils.ClimateInLocationString(challenge, colorCoded: true).Label;
        climateLocationIcon.SetData(ClimateUtils.LoadClimateSprite(challenge));
        rules = RuleUtils.GetRules(challenge);
        // The requirements need the room of the long description.
        brief.Text = rules.Count > 0 ? challenge.DescriptionShort : challenge.Description;
        brief.SetActive(brief.Text.Length > 0);
        footerLayout.ActiveSelf = rules.Count <= MaxRulesWithFooter;
        SetRules();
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
            // A tutorial tooltip beside the requirement itself would cover the title.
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
        ruleButtons.ForEach(static button => button.Refresh());
        RefreshFinishButton();
    }

    public void OnFinishPressed() => Finished?.Invoke();

    public void RefreshFinishButton() => finishButton.ActiveSelf = AllRequirementsMet;
}
