using Kinloft.Common.Prerequisites;

namespace Kinloft.Client.Services;

public interface IPrerequisiteChangeNotification
{
    /// Prerequisites of this kind may be met now, or no longer.
    void RaisePrerequisiteChange<T>() where T : Prerequisite;
}
