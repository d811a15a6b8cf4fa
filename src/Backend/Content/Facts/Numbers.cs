using System.Globalization;
using System.Numerics;

namespace Hollyrest.Backend.Content;

/// Ids by which the game knows the enum values of the catalogue. Flags are numbered from 1000 on.
static class Numbers
{
    const int First = 1000;

    public static int Of(Enum word)
    {
        ulong value = Convert.ToUInt64(word, CultureInfo.InvariantCulture);
        return word.GetType().IsDefined(typeof(FlagsAttribute), inherit: false) ? First + BitOperations.Log2(value) : (int)value;
    }

    public static IEnumerable<int> OfFlags(Category several) => Enum.GetValues<Category>().Where(one => several.HasFlag(one)).Select(static one => Of(one));
}
