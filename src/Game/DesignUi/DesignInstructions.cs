namespace Hollyrest;

/// What the challenge is about, as long as no slot is chosen.
public class DesignInstructions : Layout
{
    /// More of them need the room of the footer.
    const int MostWithFooter = 3;

    readonly Label title = null!, climateLocationLabel = null!, climateLocationIcon = null!;
    readonly ImageLoader lessonSign = null!;
    readonly Label lessonTitle = null!, lessonText = null!;
    readonly SceneObject lesson = null!, about = null!, footerLayout = null!, rulesContainer = null!, finishButton = null!;
    readonly RequirementButton rule = null!;
    readonly List<RequirementButton> ruleButtons = [];

    /// What the button does that is there once nothing is missing.
    public Action? Finished { get; set; }

    DesignData? design;
    List<RuleData> rules = [];
    bool isTeaching;

    public bool AllRequirementsMet => design is not null && RuleUtils.AreChallengeRequirementsMet(design, rules) && design.AllRequiredSpawnersFilled();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref design)) return;
        var challenge = design.ChallengeData;
        title.Text = challenge.Name;
        (climateLocationLabel.Text, climateLocationIcon.Text) = ClimateUtils.ClimateInLocationString(challenge, colorCoded: false);
        rules = RuleUtils.GetRules(challenge);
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
            // A bubble beside the wish would cover the title.
            target?.TooltipAnchor = Rectangle;
            ruleButtons.Add(button);
        }
        rulesContainer.ActiveSelf = rules.Count > 0;
        footerLayout.ActiveSelf = rules.Count <= MostWithFooter;
    }

    public override void Refresh()
    {
        base.Refresh();
        Object.ActiveSelf = design is { SelectedSpawner: null };
        if (!Object.ActiveSelf) return;
        ruleButtons.ForEach(static button => button.Refresh());
        RefreshFinishButton();
    }

    /// While a lesson speaks about a place, beside its sign, it has the sheet to itself: nothing lies over the garden.
    public void Teach(string title, string text, string? sign)
    {
        isTeaching = title.Length + text.Length > 0;
        (lessonTitle.Text, lessonText.Text) = (title, text);
        lessonSign.SetData(sign);
        (lesson.ActiveSelf, about.ActiveSelf, rulesContainer.ActiveSelf) = (isTeaching, !isTeaching, !isTeaching && rules.Count > 0);
        RefreshFinishButton();
    }

    public void OnFinishPressed() => Finished?.Invoke();

    /// Who can finish needs no hint how to begin.
    public void RefreshFinishButton()
    {
        finishButton.ActiveSelf = AllRequirementsMet;
        footerLayout.ActiveSelf = !isTeaching && !finishButton.ActiveSelf && rules.Count <= MostWithFooter;
    }
}
