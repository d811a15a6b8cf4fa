namespace Aldervane.Ads.Api.Models;

public sealed record Reward(string? Currency, int Quantity, string? Signature);

/// Possible reward of a video, with its probability from 0 to 1.
public sealed record RewardOption(Reward Reward, double Probability);
