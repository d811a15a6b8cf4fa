namespace Hollyrest;

/// Element of the header whose colours depend on the header's style.
public interface IHeaderElement
{
    void SetStyle(HeaderSettings.Styles style);
}
