using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

/// The few OpenGL calls that put back what raylib takes for granted and Skia changes.
static unsafe class Gl
{
    static readonly nint library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");

    static readonly delegate* unmanaged<uint, uint, void> bindSampler = (delegate* unmanaged<uint, uint, void>)Find("glBindSampler");
    static readonly delegate* unmanaged<uint, void> disable = (delegate* unmanaged<uint, void>)Find("glDisable");
    static readonly delegate* unmanaged<uint, void> frontFace = (delegate* unmanaged<uint, void>)Find("glFrontFace");
    static readonly delegate* unmanaged<uint, int, void> pixelStore = (delegate* unmanaged<uint, int, void>)Find("glPixelStorei");

    const uint StencilTest = 0x0B90, CounterClockwise = 0x0901, UnpackAlignment = 0x0CF5;

    public static void RestoreForRaylib()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableVertexBuffer();
        Rlgl.DisableVertexBufferElement();
        Rlgl.DisableScissorTest();
        disable(StencilTest);
        for (uint unit = 0; bindSampler != null && unit < 8; unit++) bindSampler(unit, 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(true, true, true, true);
        frontFace(CounterClockwise);
        Rlgl.EnableBackfaceCulling();
        pixelStore(UnpackAlignment, 4);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// Windows gives the newer calls only through the context.
    static nint Find(string name)
    {
        if (OperatingSystem.IsWindows() && wglGetProcAddress(name) is var newer && newer != 0) return newer;
        return NativeLibrary.TryGetExport(library, name, out nint address) ? address : 0;
    }

    [DllImport("opengl32")] static extern nint wglGetProcAddress([MarshalAs(UnmanagedType.LPStr)] string name);
}
