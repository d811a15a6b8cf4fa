using Aldervane.Ads.Util;
using AldervaneAds;

/// Tests the frame rate recorders and the order in which ad sources are asked at falling prices (waterfall).
public class MeasureTests
{
    [Fact]
    public void Only_the_last_frames_count()
    {
        var both = new BinaryRecorder<MovingAverageFpsRecorder, IntervalFpsRecorder>(new(2), new());
        both.OnFrame(0.1f);
        Assert.Equal(10, both.Left.Fps, 3);
        both.OnFrame(0.02f);
        both.OnFrame(0.02f);
        Assert.Equal((50, 10), (MathF.Round(both.Left.Fps), MathF.Round(both.Right.FpsMin)));
    }

    [Fact]
    public void The_next_in_line_is_asked_for_less_and_names_no_price_himself()
    {
        var waterfall = Waterfall.Parse("""
            [{"adUnitId":"u","lineItems":[{"networkLineItemId":"a","networkName":"n","mediatorCpm":9,"isAdvancedBidding":true},
            {"networkLineItemId":"b","networkName":"n","mediatorCpm":3},{"networkLineItemId":"c","networkName":"n","mediatorCpm":2},
            {"networkLineItemId":"d","networkName":"n","mediatorCpm":1.5}]}]
            """)["u"];
        Assert.Equal(("b", "d"), (waterfall.GetTopLineItem()!.NetworkLineItemId, waterfall.GetLineItemBelow(2)!.NetworkLineItemId));
        Assert.Null(waterfall.GetLineItemBelow(1));
    }
}
