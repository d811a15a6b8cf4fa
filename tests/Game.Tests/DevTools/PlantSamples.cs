using Hollyrest;
using Stage;

sealed class PlantSamples : Samples
{
    public PlantSamples()
    {
        Add("PlantRow", Plant("Aster", "Likes the sun."), ("missing", Plant("Aster")), ("long", Plant(Tale, Tale + Tale)));
        Add("PlantCell", Plant("Aster"), ("long", Plant(Tale)));
        Add("Section", "Flowers", ("long", Tale));
    }

    static Plant Plant(string name, string notes = "") => new(name, "Flower", Color.Parse("#EE7F95"), notes);
}
