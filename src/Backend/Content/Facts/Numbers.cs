using System.Globalization;
using System.Numerics;

namespace Hollyrest.Backend.Content;

/// The numbers by which the game knows the words of the catalogue. Of words that a thing can have several of, the first is 1000.
static class Numbers
{
    const int First = 1000;

    public static int Of(Enum word)
    {
        ulong value = Convert.ToUInt64(word, CultureInfo.InvariantCulture);
        return word.GetType().IsDefined(typeof(FlagsAttribute), inherit: false) ? First + BitOperations.Log2(value) : (int)value;
    }

    public static IEnumerable<int> OfEach(Category several) => Enum.GetValues<Category>().Where(one => several.HasFlag(one)).Select(static one => Of(one));
}
