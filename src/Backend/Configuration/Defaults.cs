using System.Text.Json;
using System.Text.Json.Serialization;
using Hollyrest.Backend.Ads;
using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Coop;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Gifts;
using Hollyrest.Backend.Invites;
using Hollyrest.Backend.Plants;
using Hollyrest.Backend.Seasons;
using Hollyrest.Backend.Store;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Configuration;

/// Default values of the settings that the server sends to the game. Each feature has its switches and numbers here.
static class Defaults
{
    public static JsonSerializerOptions Json { get; } = new()
    {
        PropertyNameCaseInsensitive = true, NumberHandling = JsonNumberHandling.AllowReadingFromString, Converters = { new AmountConverter() },
    };

    public static IReadOnlyDictionary<string, string> All { get; } = new Dictionary<string, object>
    {
        // ---- designing ----
        ["decorations_per_buy"] = Prices.PiecesPerPurchase,
        // Items that players can preview before they buy them: one for each slot of the largest garden.
        ["max_previews"] = Setting.All.Max(static setting => setting.Places.Count),
        ["show_bundle_in_challenge_shop"] = true,
        ["item_set_recommender_enabled"] = true,

        // ---- voting ----
        ["voting_time_period_hours"] = (int)Challenge.Voting.TotalHours,
        ["votecap_max_rounds_per_period"] = Prices.PaidRounds,
        ["vote_rewards"] = new Dictionary<string, long> { [Prices.VotingReward.CommodityKey!] = Prices.VotingReward.Quantity },
        // Votes in a row for the same side, after which the game asks the player to look more closely.
        ["max_votes_on_same_place"] = 8,
        ["user_submitted_challenge_in_voting_enabled"] = true,
        // Reminds players who have submitted this many gardens since they last voted.
        ["voting_banner_enabled"] = true,
        ["voting_banner_challenges_since_voted"] = 3,
        ["re_render_feature"] = true,
        ["series_reward_placement"] = new[] { Series.RequiredEntries },
        ["nuf_series_reward_placement"] = new[] { Series.RequiredEntriesInTutorial },
        ["leaderboards_enabled"] = true,
        ["achievements_enabled"] = true,
        ["achievement_progress_toaster"] = true,
        // The game announces these two rewards where players can earn them.
        ["connect_reward"] = new[] { Prices.SignInReward },
        ["sync_contacts_reward"] = new[] { Prices.ContactsReward },

        // ---- the nursery ----
        ["nurture_collection"] = true,
        // Version 3 has boxes of seed packs.
        ["nurture_version"] = 3,
        // The reward for level 2 contains the first box of seed packs.
        ["min_level_to_earn_water"] = 2,
        ["nurture_max_water_balance"] = new { Value = Prices.MaxWater, Enabled = true },
        ["nurture_initial_stage_cost"] = Prices.WaterForPlanting,
        ["first_nurture_water_threshold_override"] = new { Enabled = true, WaterCostThresholds = Prices.WaterForFirstPlant },
        ["watering_can_water"] = Prices.WaterInCan,
        ["diamond_to_water_ratio"] = Prices.DiamondsForDrop,
        ["max_watering_can_per_plant"] = Prices.MaxCansPerPlant,
        ["trade_in_min_seeds"] = Prices.PacksForBox,
        ["nursery_baby_sprout_share"] = new
        {
            enabled = true,
            babySproutTimer = 86400,
            waterReward = Prices.WaterForSprout,
            first_nurture_water_threshold_override = new { Enabled = true, WaterCostThresholds = Prices.WaterForFirstPlant },
        },
        ["sending_seed_pack_settings"] = new
        {
            Enabled = true,
            LevelUnlock = SeedRequests.MinLevel,
            RarityMax = SeedRequests.Rarities.Select(static rarity => rarity.Id),
            RequestAmount = 1,
            SendThreshold = SeedRequests.MaxSentPerDay,
        },

        // ---- the garden pass ----
        ["season_pass_feature_enabled"] = true,
        ["new_user_season_pass_feature_enabled"] = true,
        ["season_pass_min_level"] = Passes.MinLevel,
        ["new_user_season_pass_min_level"] = 1,
        ["new_user_season_pass_min_level_to_show"] = 1,
        ["new_user_season_pass_duration"] = Season.Week.Days,
        ["new_user_garden_pass_id"] = Season.OfNewcomers.Id,

        // ---- the store ----
        ["ooc_show_contextual_bundles"] = true,
        ["store_mapping_context_order"] = Layout.Of,

        // ---- daily gifts, offers and trees ----
        ["use_gifting_tree_for_daily_reward"] = true,
        // Opens the tree with the daily gift automatically, from the level on at which the tutorial and its prizes are over.
        ["gifting_tree_at_first_session_of_day"] = new { MinLevel = 3, Enabled = true },
        // A missed day costs the last gift of the week.
        ["gifting_tree_reset_on_streak_break"] = true,
        ["endless_offer_feature_enable"] = true,
        ["otp_show_user_trees_tab"] = true,
        ["otp_claimed_share"] = true,

        // ---- notifications while the window is in the background ----
        // New players get each reminder once: two hours and a day after they have left.
        ["notif_nuf"] = "on_capped",
        ["notif_challenge_result_enable"] = true,
        ["notif_challenge_results_optin_show"] = true,
        ["notif_challenge_expiry_enable"] = true,
        ["notif_challenge_in_progress_ahead_time"] = (int)TimeSpan.FromHours(2).TotalSeconds,
        ["notif_local_blackout_times"] = new { start = 22, end = 8 },
        ["notif_daily_reward_enable"] = true,
        // On the fifth afternoon without the player.
        ["notif_we_miss_you_enable"] = true,
        ["notif_we_miss_you_days_old"] = 4,
        ["notif_we_miss_you_time"] = 17,
        // The game asks undecided players for permission at the start, after a garden and after a gift, once each.
        ["notif_first_boot_optin_show"] = true,
        ["notif_challenge_submit_optin_show"] = true,
        ["notif_daily_reward_optin_show"] = true,
        ["notif_opt_in_diamond_reward_enable"] = true,
        ["notif_opt_in_diamond_reward_amount"] = Prices.NotificationReward.Quantity,

        // ---- friends ----
        ["friends_feature_enable"] = true,
        ["borrowing_settings"] = new
        {
            BorrowingReward = Prices.LendingReward.Quantity,
            BorrowingUsesPerItem = 1,
            BorrowingAmountPerDay = Lending.MaxBorrowedItems,
            BorrowingResetTimeHour = 0,
        },
        ["friends_soft_cap"] = Friendships.MaxFriends,
        ["friends_leaderboard_level_to_invite"] = FriendlyNeighbours.MinLevel,
        // Reason of an invitation by the place in the game from which it was sent, and the reward and greeting for whoever accepts it.
        ["social_invite_context_mappings"] = new
        {
            @default = InviteRoutes.GameContext,
            babySproutInvite = SocialInviteRewardContexts.Sprout,
            coop = SocialInviteRewardContexts.CoopEvent,
        },
        ["social_invite_reward_mappings"] = new Dictionary<string, object>
        {
            [InviteRoutes.GameContext] = new
            {
                InviteeRewards = Prices.InvitedFriendRewards.ToDictionary(static reward => reward.CommodityKey!, static reward => reward.Quantity),
                Popup = new { paragraphs = new[] { "Invited_ByFriend", "body" }, button = "Tutorial_LetsGo" },
            },
            [SocialInviteRewardContexts.Sprout] = new
            {
                InviteeRewards = Prices.InvitedFriendRewards.ToDictionary(static reward => reward.CommodityKey!, static reward => reward.Quantity),
                Context = new { context_link_message = "Invited_SproutMessage" },
                Popup = new
                {
                    layout = "WelcomeWithSproutPopup",
                    paragraphs = new[] { "Invited_WithSprout", "Invited_SproutGrows" },
                    button = "Tutorial_LetsGo",
                },
            },
            [SocialInviteRewardContexts.CoopEvent] = new
            {
                InviteeRewards = Prices.InvitedFriendRewards.ToDictionary(static reward => reward.CommodityKey!, static reward => reward.Quantity),
                Context = new { context_link_message = "Invited_TeamMessage" },
                Popup = new { paragraphs = new[] { "{image:0}", "Invited_IntoTeam" }, button = "Tutorial_LetsGo" },
            },
        },

        // ---- clubs ----
        ["clubs_feature_enabled"] = true,
        ["clubs_min_level_to_join"] = ClubRoutes.MinLevel,
        ["clubs_maximum_members"] = Club.MaxMembers,

        // ---- fairs, for teams of two ----
        ["coop_feature_enable"] = true,
        ["coop_min_level"] = FairRoutes.MinLevel,
        ["coop_event_ended_grace_period_days"] = Fair.ClaimDays,
        ["coop_deeplink_enabled"] = true,

        // ---- gifts among friends ----
        ["friends_gifting_min_level"] = ConstGifting.DefaultMinLevelForFriendsGifting,
        [Petals.SettingOf(isFirst: false)] = Petals.Announce(Prices.Petals),
        [Petals.SettingOf(isFirst: true)] = Petals.Announce(Prices.PetalsOfFirstWheel),

        // ---- the tutorial ----
        ["nuf_challenges_ids"] = ConstNuf.DefaultNufChallengesIds,
        ["time_to_send_nuf_challenge_results"] = ConstNuf.DefaultTimeToSendNufResults,
        ["nuf_series_id"] = Series.OfTutorial.Id,
        ["nuf_series_intro_and_complete_popups"] = true,
        ["initial_user_commidities"] = new[] { Prices.StartingCoins, Prices.StartingDiamonds, Prices.StartingBoost }.ToDictionary(
            static given => given.CommodityKey!, static given => given.Quantity),

        // Greeting for players who come from an advertisement, by the source that its link names.
        ["welcomePopup"] = new[]
        {
            new
            {
                key = "seedpaper", analyticsKey = "seedpaper_", title = "Greeting_SeedPaperTitle", button = "Tutorial_LetsGo",
                body = new[] { "Greeting_SeedPaper", "Greeting_SeedPaperEnd" },
                imageKey = "nursery/kentish-meadow", imageIndex = 1,
            },
        },

        // ---- everything else ----
        ["audio_feature_enabled"] = true,
        ["rate_app_enabled"] = true,
        ["is_GDPR"] = true,
    }
        .Concat(VideoPlacement.Settings)
        .ToDictionary(static setting => setting.Key, static setting => setting.Value as string ?? JsonSerializer.Serialize(setting.Value, Json));
}
