using Kinloft.Common;
using Verrow.Client.Serializers;
using Verrow.Common.User;

namespace Hollyrest;

// What would keep the first picture and the first calls waiting. It's made while the window opens: until the game begins, the stage belongs to nobody.
public partial class Bootstrap
{
    static Task templates = Task.CompletedTask;

    public static void Prepare()
    {
        templates = Task.Run(PrepareTemplates);
        Task.Run(PrepareMessages);
        Task.Run(Time.GetPacificTimeZone);
    }

    static void PrepareTemplates()
    {
        Templates.Load(CanvasManager.CanvasLocation);
        Templates.Load(Screens.LoadingScreen);
    }

    /// A message can be written and read once it was copied. Those of the start's calls, in their order; the server needs the same.
    public static void PrepareMessages()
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
