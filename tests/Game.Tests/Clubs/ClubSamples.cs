using Hollyrest;

sealed class ClubSamples : Samples
{
    public ClubSamples() => Add("ClubsGroup", new ClubData("Rose Lovers Club", "7", [.. Enumerable.Range(1, 12)]), ("long", new ClubData("Die Freunde der alten Obstbäume am Hafen Club", null, null)));
}
