using Hollyrest;
using Stage;

Product.Name = "Hollyrest";
if (!Options.TryRead(args, out var options)) return 2;
return Window.Run(options.Width, options.Height, static () => { }, options.Shot);
