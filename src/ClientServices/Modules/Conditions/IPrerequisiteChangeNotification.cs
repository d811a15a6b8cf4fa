using Kinloft.Common.Prerequisites;

namespace Kinloft.Client.Services;

public interface IPrerequisiteChangeNotification
{
    void RaisePrerequisiteChange<T>() where T : Prerequisite;
}
