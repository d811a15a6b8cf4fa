using Hollyrest;

sealed class ShareSamples : Samples
{
    const string Garden = "https://renders.example/7/1024/1.jpg";

    public ShareSamples()
    {
        Add("ShareDesignLayout", new DesignScreenshotData(7, "Tansy", 1, 5, Garden),
            ("long", new DesignScreenshotData(7, "Maximiliane von der Wiesenburg-Rosenheim", 1, 3.5f, Garden)));
        var (chosen, needed) = (new ShareOTPMomentPopup.Data("Latin America", 1_234_567, false), new ShareOTPMomentPopup.Data("", 12, true));
        Add("ShareOTPMomentPopup", chosen, ("needed", needed));
        Add("ShareTreeLayout", chosen, ("needed", needed));
    }
}
