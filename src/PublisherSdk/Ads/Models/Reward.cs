namespace Aldervane.Ads.Api.Models;

public sealed record Reward(string? Currency, int Quantity, string? Signature);

/// What a video may earn, and how likely that is.
public sealed record RewardOption(Reward Reward, double Probability);
