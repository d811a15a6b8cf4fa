using System.Numerics;
using Hollyrest;
using Hollyrest.Backend.Gardens;
using Stage;

Product.Name = "Hollyrest";
if (!Options.TryRead(args, out var options)) return 2;
return Window.Run(options.Width, options.Height, static () =>
{
    GardenMaker.PathToTheBench();
    var camera = new SceneObject("camera") { LocalPosition = new(0, 1.7f, 5.4f), LocalAngles = new(-7, 0, 0) }.Add<Camera>();
    camera.FieldOfView = 52;
    new SceneObject("sun") { LocalAngles = new(-50, 309, 0) }.Add<Sun>();
}, options.Shot);
