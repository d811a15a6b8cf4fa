using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;
using static Verrow.Common.Achievements.AchievementEnums.AchievementTypes;

public class AmountTests : ContentTest
{
    [Theory]
    [InlineData("en", 12345, "12,345")]
    [InlineData("en", 99_999, "99,999")]
    [InlineData("en", 100_000, "100K")]
    [InlineData("en", 999_999, "1000K")]
    [InlineData("en", 1_500_000, "1.5M")]
    [InlineData("en", 2_000_000_000, "2B")]
    [InlineData("en", -500_000, "-500,000")]
    [InlineData("es", 12345, "12,345")]
    [InlineData("fr", 12345, "12 345")]
    [InlineData("fr", 120_500, "120,5k")]
    [InlineData("de", 12345, "12.345")]
    [InlineData("de", 1_250_000, "1,25M")]
    public void Amounts_are_written_as_in_the_players_language(string language, long count, string expected)
    {
        SwitchLanguage(language);
        Assert.Equal(expected, Plain(TextFormat.CurrencyFormat(count)));
    }

    [Theory]
    [InlineData("en", "1,234,567", "$1.99", "4.56", "2.5/10")]
    [InlineData("es", "1,234,567", "$1.99", "4.56", "2.5/10")]
    [InlineData("fr", "1 234 567", "1,99 €", "4,56", "2,5/10")]
    [InlineData("de", "1.234.567", "1,99 €", "4,56", "2,5/10")]
    public void So_are_long_amounts_prices_scores_and_progress(string language, string amount, string price, string score, string progress)
    {
        SwitchLanguage(language);
        Assert.Equal((amount, price), (Plain(TextFormat.CurrencyFormatLong(1_234_567)), Plain(TextFormat.ToStorePrice([new(0, 3, 199)]))));
        Assert.Equal((score, progress), (TextFormat.ToStarsScore(4.567), TextFormat.ToProgressLabel(SubmitChallenge, 2.5, 10)));
    }

    [Fact]
    public void A_score_is_never_rounded_up_nor_less_than_it_is()
    {
        Assert.Equal((4.99f, -1.01f), (MathUtils.RoundDown(4.999f, 2), MathUtils.RoundDown(-1.001f, 2)));
        for (int score = 0; score <= 500; score++) Assert.Equal(score / 100f, MathUtils.RoundDown(score / 100f, 2));
    }

    [Fact]
    public void Goals_are_coloured_once_they_are_reached()
    {
        Assert.Equal(["3[/5]", "[5/5]", "[37/1]"], [Show(SubmitChallenge, 3, 5), Show(SubmitChallenge, 5, 5), Show(FriendsAdded, 37, 1)]);
        Assert.Equal(["80", "[100]"], [Show(PlantsGrown, 80, 100), Show(PlantsGrown, 100, 100)]);
        Assert.Equal(["4.20", "[4.50]"], [Show(StarScoreReached, 4.2, 4.5), Show(StarScoreReached, 4.5, 4.5)]);

        static string Show(Verrow.Common.Achievements.AchievementEnums.AchievementTypes type, double current, double target)
        {
            string colored = TextFormat.ColoredToProgressLabel(type, current, target, GameConstants.Colors.TooBigOrange);
            return colored.Replace("<color=#EA995D>", "[").Replace("</color>", "]");
        }
    }

    // ---- with icons and names ----

    static LineItem Money(int id, long count) => new(Table.Currency, id, count);

    [Fact]
    public void An_amount_has_its_icon_and_says_when_it_is_too_much()
    {
        Assert.Equal("<sprite=0> 250", Plain(TextFormat.ToCurrencyLabel(Money(1, 250))));
        Assert.Equal("<size=25><sprite=4></size> <color=#A8520F>120K</color>",
            Plain(TextFormat.ToCurrencyLabelWithSizedIcon(Money(7, 120_000), 25, maxOut: true)));
        Assert.Equal("<voffset=3><cspace=0><size=18><sprite=1></voffset></cspace></size> 5",
            TextFormat.ToCurrencyLabelRichIcon(Money(2, 5), GameConstants.RichTextTags.CurrencyIconTags));
        Assert.Equal("<sprite=1> 5  <sprite=0> 7", Plain(TextFormat.ToLabel([Money(2, 5), Money(1, 7)])));
        Assert.Equal("", TextFormat.ToLabel(null));
    }

    [Fact]
    public void Sizes_in_tags_have_a_point_in_every_language()
    {
        SwitchLanguage("de");
        Assert.Contains("<size=27.5>", TextFormat.ToBundlePrice([Money(2, 500)], 27.5f));
    }

    [Theory]
    [InlineData(2, 1, "Coin", "1 Coin")]
    [InlineData(2, 0, "Coins", "0 Coins")]
    [InlineData(12, 3, "Tokens", "3 Tokens")]
    public void One_coin_is_a_coin(int currency, long count, string name, string label) =>
        Assert.Equal((name, label), (TextFormat.ToCurrencyName(Money(currency, count)), TextFormat.ToCurrencyLabelWithName(Money(currency, count))));

    [Theory]
    [InlineData("en", "3 Coins", "+3 Spins")]
    [InlineData("fr", "3 Coins", "+3 Spins")]
    public void Names_behind_an_amount_are_written_as_in_the_content(string language, string coins, string spins)
    {
        SwitchLanguage(language);
        Assert.Equal((coins, spins), (TextFormat.ToCurrencyLabelWithName(Money(2, 3)), TextFormat.ToWheelReward(Money(19, 3))));
    }

    [Fact]
    public void Tokens_are_those_of_the_community_event_of_these_days()
    {
        Assert.Equal(Money(12, 3), LineItemUtils.UpdateVisualReward(Money(12, 3)));
        Change("coop", "UPDATE coop SET enabled = 1");
        Assert.Equal(("Acorn", "Acorns", "Coins"),
            (TextFormat.ToCurrencyName(Money(12, 1)), TextFormat.ToCurrencyName(Money(14, 2)), TextFormat.ToCurrencyName(Money(2, 2))));
        Assert.Equal([Money(15, 3), Money(13, 3)], [LineItemUtils.UpdateVisualReward(Money(14, 3)), LineItemUtils.UpdateVisualReward(Money(13, 3))]);
    }

    [Theory]
    [InlineData(2, 1, "Coin\n<sprite=1> 1", "1")]
    [InlineData(2, 250, "Coins\n<sprite=1> 250", "250")]
    [InlineData(19, 3, "+3 Spins", "3 SPINS")]
    [InlineData(4, 1, "Plant a tree\n1", "PLANT A TREE")]
    public void The_wheel_says_what_one_wins(int currency, long count, string reward, string petal) =>
        Assert.Equal((reward, petal), (Plain(TextFormat.ToWheelReward(Money(currency, count))), TextFormat.GetGiftingWheelPetalLabel(Money(currency, count))));

    [Theory]
    [InlineData("en", "Temperate Climate", "7 Members")]
    [InlineData("de", "Klima: Gemäßigt", "Mitglieder: 7")]
    public void Climates_and_clubs_speak_the_players_language(string language, string climate, string members)
    {
        SwitchLanguage(language);
        Assert.Equal((climate, members), (TextFormat.GetClimateString("Temperate"), TextFormat.ClubMembers(7)));
    }
}
