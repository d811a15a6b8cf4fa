using Kinloft.Common;
using Verrow.Client.Serializers;
using Verrow.Common.User;

namespace Hollyrest;

// Preparations that would delay the first frame and the first requests. They run on other threads while the window opens, which is safe because nothing else
// uses the stage before the game begins.
public partial class Bootstrap
{
    static Task templates = Task.CompletedTask;

    public static void Prepare()
    {
        templates = Task.Run(PrepareTemplates);
        Task.Run(WarmUpSerializer);
        Task.Run(Time.GetPacificTimeZone);
    }

    static void PrepareTemplates()
    {
        Templates.Load(CanvasManager.CanvasLocation);
        Templates.Load(Screens.LoadingScreen);
    }

    /// Warms up the serialiser: copying a message prepares its type. These are the messages of the first requests, in their order, which the server needs as
    /// well.
    public static void WarmUpSerializer()
    {
        var model = Serializers.Model;
        model.DeepClone(new Response<UserLoginResponse>());
        model.DeepClone(new OpenRequest());
        model.DeepClone(new Response<OpenResponse>());
        model.DeepClone(new Response<SettingGetResponse>());
        model.DeepClone(new Response<SyncUserResponse>());
        model.DeepClone(new Response<StoreResponseDto>());
    }
}
