using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// OpenGL calls that raylib doesn't offer, mostly to restore the state that raylib expects after Skia has changed it.
static unsafe class Gl
{
    static readonly nint library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");

    static readonly delegate* unmanaged<uint, uint, void> bindSampler = (delegate* unmanaged<uint, uint, void>)Find("glBindSampler");
    static readonly delegate* unmanaged<uint, void> disable = (delegate* unmanaged<uint, void>)Find("glDisable");
    static readonly delegate* unmanaged<uint, nint> getString = (delegate* unmanaged<uint, nint>)Find("glGetString");
    static readonly delegate* unmanaged<uint, int*, void> getIntegers = (delegate* unmanaged<uint, int*, void>)Find("glGetIntegerv");
    static readonly delegate* unmanaged<uint> getError = (delegate* unmanaged<uint>)Find("glGetError");
    static readonly delegate* unmanaged<uint, void> frontFace = (delegate* unmanaged<uint, void>)Find("glFrontFace");
    static readonly delegate* unmanaged<uint, int, void> pixelStore = (delegate* unmanaged<uint, int, void>)Find("glPixelStorei");

    static readonly delegate* unmanaged<int, int, int, int, uint, uint, nint, void> readPixels =
        (delegate* unmanaged<int, int, int, int, uint, uint, nint, void>)Find("glReadPixels");

    static readonly delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, nint, void> texImage2D =
        (delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, nint, void>)Find("glTexImage2D");

    static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, nint, void> texSubImage2D =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, nint, void>)Find("glTexSubImage2D");

    static readonly delegate* unmanaged<void> flush = (delegate* unmanaged<void>)Find("glFlush");
    static readonly delegate* unmanaged<uint, uint, nint> fenceSync = (delegate* unmanaged<uint, uint, nint>)Find("glFenceSync");
    static readonly delegate* unmanaged<nint, uint, ulong, uint> clientWaitSync = (delegate* unmanaged<nint, uint, ulong, uint>)Find("glClientWaitSync");
    static readonly delegate* unmanaged<nint, void> deleteSync = (delegate* unmanaged<nint, void>)Find("glDeleteSync");

    const uint StencilTest = 0x0B90, Multisample = 0x809D, CounterClockwise = 0x0901, UnpackAlignment = 0x0CF5;
    const uint Vendor = 0x1F00, Renderer = 0x1F01, Version = 0x1F02, SamplesOfPixel = 0x80A9;

    public const uint Texture2D = 0x0DE1, Rgba8 = 0x8058;
    const uint Rgba = 0x1908, Bgra = 0x80E1, Bytes = 0x1401, UnsignedInt8888Reversed = 0x8367;

    /// Number of render passes that Mesa's software renderer keeps queued.
    const int Passes = 64;

    static RenderTexture2D dummyTarget;

    static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Software Renderer", "Basic Render", "GDI Generic"];

    /// Whether OpenGL runs on the CPU for want of a graphics card, as in virtual machines.
    public static bool IsSoftware { get; } =
        softwareRenderers.Any(static one => GetString(Renderer).Contains(one, StringComparison.OrdinalIgnoreCase));

    /// Name and vendor of the renderer and its OpenGL version, as the driver reports them.
    public static (string Name, string Maker, string Version) Description => (GetString(Renderer), GetString(Vendor), GetString(Version));

    /// PCI ids of the vendor and of the card, and video memory in megabytes. Values that the driver doesn't report are 0.
    public static (int Maker, int Card, int Memory) Card
    {
        get
        {
            // Video memory: Mesa reports megabytes through GLX, Nvidia's driver kilobytes through glGetIntegerv.
            const int MakerOfRenderer = 0x8183, NumberOfRenderer = 0x8184, MemoryOfRenderer = 0x8187;
            const uint DedicatedMemory = 0x9047;
            var ask = OperatingSystem.IsLinux() ? (delegate* unmanaged<int, int*, int>)glXGetProcAddressARB("glXQueryCurrentRendererIntegerMESA") : null;
            return (Ask(MakerOfRenderer), Ask(NumberOfRenderer), Ask(MemoryOfRenderer) is > 0 and var memory ? memory : GetInteger(DedicatedMemory) / 1024);

            int Ask(int what)
            {
                int value = 0;
                return ask != null && ask(what, &value) != 0 ? Math.Max(0, value) : 0;
            }
        }
    }

    /// GLSL version as a number, such as 460, and whether compute shaders are supported.
    public static (int Level, bool CanCompute) ShaderSupport
    {
        get
        {
            const uint LanguageVersion = 0x8B8C;
            string digits = string.Concat(GetString(LanguageVersion).TakeWhile(static letter => letter != ' ').Where(char.IsAsciiDigit));
            int level = int.TryParse(digits, out int version) ? version : 0;
            return (level, level >= 430);
        }
    }

    /// Multisampling: samples per pixel that the system has granted the window, or 0 without.
    public static int Samples => GetInteger(SamplesOfPixel);

    /// Waits for the software renderer to finish the frame, and runs the action every 4 ms meanwhile, so that short clicks aren't missed. Does nothing with a
    /// graphics card.
    public static void Finish(Action meanwhile)
    {
        if (!IsSoftware) return;
        const uint CommandsComplete = 0x9117, FlushCommands = 1, TimeoutExpired = 0x911B;
        const ulong Nanoseconds = 4_000_000;
        nint fence = fenceSync(CommandsComplete, 0);
        while (clientWaitSync(fence, FlushCommands, Nanoseconds) == TimeoutExpired) meanwhile();
        deleteSync(fence);
    }

    /// Memory workaround: Mesa's software renderer keeps a finished render pass, with all its textures, until enough newer ones are queued, often for the rest
    /// of the game. Empty passes take their places if they are sent while a frame is being rendered; this call waits for that frame.
    public static void ReleaseRenderPasses(Action meanwhile)
    {
        if (!IsSoftware) return;
        if (dummyTarget.Id == 0) dummyTarget = Raylib.LoadRenderTexture(1, 1);
        Rlgl.EnableFramebuffer(dummyTarget.Id);
        for (int pass = 0; pass < Passes; pass++)
        {
            Rlgl.ClearScreenBuffers();
            flush();
            meanwhile();
        }
        Rlgl.DisableFramebuffer();
    }

    /// Reads the pixels of a framebuffer into the bitmap, the top row first. Framebuffer 0 is the window.
    public static void Read(uint framebuffer, SKBitmap into)
    {
        var (format, type) = GetPixelFormat(into);
        Rlgl.EnableFramebuffer(framebuffer);
        readPixels(0, 0, into.Width, into.Height, format, type, into.GetPixels());
        Rlgl.DisableFramebuffer();
        var pixels = into.GetPixelSpan();
        var spare = new byte[into.RowBytes];
        for (int top = 0, bottom = into.Height - 1; top < bottom; top++, bottom--)
        {
            Span<byte> upper = pixels.Slice(top * spare.Length, spare.Length), lower = pixels.Slice(bottom * spare.Length, spare.Length);
            upper.CopyTo(spare);
            lower.CopyTo(upper);
            spare.CopyTo(lower);
        }
    }

    public static uint MakeTexture(SKBitmap picture)
    {
        uint texture = Rlgl.LoadTexture(null, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
        var (format, type) = GetPixelFormat(picture);
        Rlgl.EnableTexture(texture);
        texImage2D(Texture2D, 0, Rgba8, picture.Width, picture.Height, 0, format, type, picture.GetPixels());
        Rlgl.DisableTexture();
        return texture;
    }

    /// Replaces the texture's pixels by a picture of the same size and colour type.
    public static void Change(uint texture, SKBitmap picture)
    {
        var (format, type) = GetPixelFormat(picture);
        Rlgl.EnableTexture(texture);
        texSubImage2D(Texture2D, 0, 0, 0, picture.Width, picture.Height, format, type, picture.GetPixels());
        Rlgl.DisableTexture();
    }

    static (uint Format, uint Type) GetPixelFormat(SKBitmap picture) =>
        picture.ColorType == SKColorType.Bgra8888 ? (Bgra, UnsignedInt8888Reversed) : (Rgba, Bytes);

    public static void RestoreForRaylib()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableVertexBuffer();
        Rlgl.DisableVertexBufferElement();
        Rlgl.DisableScissorTest();
        disable(StencilTest);
        // Multisampling with four samples more than doubles the time of software rendering.
        if (IsSoftware) disable(Multisample);
        for (uint unit = 0; bindSampler != null && unit < 8; unit++) bindSampler(unit, 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(true, true, true, true);
        frontFace(CounterClockwise);
        Rlgl.EnableBackfaceCulling();
        pixelStore(UnpackAlignment, 4);
        Rlgl.EnableColorBlend();
        // Raylib skips a blend mode that it believes to be set, so another one is set first.
        Rlgl.SetBlendMode(BlendMode.Additive);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// Returns 0 for a name that the driver doesn't know, and clears the OpenGL error that this raises.
    static int GetInteger(uint what)
    {
        int value = 0;
        getIntegers(what, &value);
        getError();
        return value;
    }

    static string GetString(uint what) => Marshal.PtrToStringUTF8(getString(what)) ?? "";

    /// Windows exports only the oldest OpenGL functions; newer ones come from wglGetProcAddress, which needs an open context.
    static nint Find(string name)
    {
        if (OperatingSystem.IsWindows() && wglGetProcAddress(name) is var newer && newer != 0) return newer;
        return NativeLibrary.TryGetExport(library, name, out nint address) ? address : 0;
    }

    [DllImport("libGL.so.1")] static extern nint glXGetProcAddressARB([MarshalAs(UnmanagedType.LPStr)] string name);
    [DllImport("opengl32")] static extern nint wglGetProcAddress([MarshalAs(UnmanagedType.LPStr)] string name);
}
