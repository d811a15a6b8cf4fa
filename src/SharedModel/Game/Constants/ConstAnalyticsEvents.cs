namespace Verrow.Common.Constants;

public static class ConstAnalyticsEvents
{
    public const string user_gets_free_items = nameof(user_gets_free_items);
    public const string user_gets_free_currency = nameof(user_gets_free_currency);
    public const string user_buys_bundle = nameof(user_buys_bundle);
    public const string user_buys_item = nameof(user_buys_item);
    public const string user_buys_coins_with_diamonds = nameof(user_buys_coins_with_diamonds);
    public const string diamonds_to_coins_insufficient_coin_balance_purchase_intent = nameof(diamonds_to_coins_insufficient_coin_balance_purchase_intent);
    public const string voting_round_completed = nameof(voting_round_completed);
    public const string challenge_submitted = nameof(challenge_submitted);
    public const string user_gets_currency_or_items_free = nameof(user_gets_currency_or_items_free);
    public const string user_claims_achievement_reward = nameof(user_claims_achievement_reward);
    public const string challenge_submitted_items_used = nameof(challenge_submitted_items_used);
}
