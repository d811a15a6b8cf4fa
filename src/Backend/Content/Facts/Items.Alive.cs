using static Hollyrest.Backend.Content.Category;
using static Hollyrest.Backend.Content.Climate;
using static Hollyrest.Backend.Content.Family;
using static Hollyrest.Backend.Content.Grade;
using static Hollyrest.Backend.Content.Hue;
using static Hollyrest.Backend.Content.GardenStyle;

namespace Hollyrest.Backend.Content;

// Animals. All of them are animated.
static partial class Items
{
    static Item[] Alive =>
    [
        new(3003, "cat, ginger", Animal, Fauna, Any, Good, Orange, Cottage, Trait.Moves | Trait.Cosy),
        new(3010, "cat, grey", Animal, Fauna, Any, Good, Grey, Modern, Trait.Moves | Trait.Cosy),
        new(3004, "cat, black", Animal, Fauna, Any, Good, Black, Modern, Trait.Moves | Trait.Cosy),
        new(3002, "hedgehog", Animal, Fauna, Temperate, Plain, Brown, Woodland, Trait.Moves),
        new(3001, "rabbit, brown", Animal, Fauna, Temperate | Arid, Plain, Brown, Cottage | Desert, Trait.Moves),
        new(3011, "rabbit, white", Animal, Fauna, Temperate, Precious, White, Cottage | Formal, Trait.Moves),
        new(3005, "tortoise", Animal, Fauna, Temperate | Arid, Plain, Brown | Green, Mediterranean | Desert, Trait.Moves),
        new(3012, "frog, green", Animal, Fauna, Temperate | Tropical, Plain, Green, Woodland | Jungle, Trait.Moves),
        new(3018, "frog, blue", Animal, Fauna, Tropical, Good, Blue, Jungle, Trait.Moves),
        new(3013, "flamingo", Bird, Fauna, Tropical, Fine, Pink, Jungle, Trait.Moves),
        new(3020, "robin", Bird, PerchedFauna, Temperate, Plain, Red | Brown, Cottage | Woodland, Trait.Moves),
        new(3021, "blue tit", Bird, PerchedFauna, Temperate, Plain, Blue | Yellow, Cottage | Woodland, Trait.Moves),
        new(3022, "sparrow", Bird, PerchedFauna, Any, Plain, Brown, Cottage, Trait.Moves),
        new(3025, "goldfinch", Bird, PerchedFauna, Temperate, Good, Yellow, Cottage | Rustic, Trait.Moves),
        new(3026, "blackbird", Bird, PerchedFauna, Temperate, Plain, Black, Cottage | Woodland, Trait.Moves),
        new(3023, "lovebird", Bird, PerchedFauna, Tropical | Arid, Good, Green | Orange, Jungle, Trait.Moves),
        new(3024, "macaw", Bird, PerchedFauna, Tropical, Precious, Blue | Yellow, Jungle, Trait.Moves) { Month = 2 },
        new(3006, "butterflies, mixed", Insect, AerialFauna, Any, Plain, Orange | Yellow, Cottage, Trait.Moves),
        new(3007, "butterflies, blue", Insect, AerialFauna, Any, Good, Blue, Cottage | Jungle, Trait.Moves),
        new(3008, "dragonfly, blue", Insect, AerialFauna, Any, Plain, Blue, Japanese, Trait.Moves),
        new(3009, "dragonfly, red", Insect, AerialFauna, Any, Good, Red, Japanese, Trait.Moves),
        new(3014, "bumblebees", Insect, AerialFauna, Any, Plain, Yellow | Black, Cottage | Rustic, Trait.Moves),
        new(3015, "hummingbird, green", Bird, AerialFauna, Any, Good, Green | Red, Jungle | Desert, Trait.Moves),
        new(3016, "hummingbird, violet", Bird, AerialFauna, Any, Fine, Purple | Yellow, Jungle | Desert, Trait.Moves),
        new(3017, "fireflies", Insect, AerialFauna, Any, Precious, Yellow, Woodland | Japanese, Trait.Moves | Trait.GlowsAtNight),
        new(3030, "koi", Fish, AquaticFauna, Any, Good, Orange | White, Japanese, Trait.Moves),
        new(3032, "goldfish", Fish, AquaticFauna, Any, Plain, Orange | Yellow, Japanese | Cottage, Trait.Moves),
        new(3033, "pond turtle", Animal, AquaticFauna, Any, Good, Green | Brown, Woodland | Jungle, Trait.Moves),
        new(3034, "swan", Bird, AquaticFauna, Any, Precious, White, Formal | Cottage, Trait.Moves),
        new(3031, "ducks", Bird, AquaticFauna, Any, Plain, Brown | Green, Cottage, Trait.Moves),
    ];
}
