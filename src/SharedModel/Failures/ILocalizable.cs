namespace Kinloft.Common;

public interface ILocalizable<out T>
{
    T CopyForLocalization(string? locale);
}
