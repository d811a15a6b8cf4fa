namespace Hollyrest.Backend.Gardens;

/// So far away that a few facets will do.
sealed record FarTree(Tone Tone) : Solid
{
    public override void Shape(Sculpture work, Random random) => work[Surfaces.Plain]
        .Ball(new(0, 0.9f, 0), new(0.85f, 0.75f, 0.8f), new(Tone.Low, Tone.At(0.75f)), random, coarse: true).Ball(new(0.4f, 1.6f, 0.1f), new(0.6f, 0.55f, 0.6f), Tone, random, coarse: true);
}
