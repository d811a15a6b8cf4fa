using System.Numerics;
using Raylib_cs;

namespace Stage;

/// The depth of everything as the sun sees it.
sealed class ShadowMap
{
    uint buffer, emptyVertexArray;

    public int Size { get; private set; }
    public uint Texture { get; private set; }
    public Matrix4x4 View { get; private set; }

    public Sun? Owner { get; private set; }

    /// Hash of the objects that cast these shadows, to notice changes.
    public int Scene { get; private set; }

    /// A vertex array without data, for shaders that compute their own vertices.
    public uint EmptyVertexArray => emptyVertexArray != 0 ? emptyVertexArray : emptyVertexArray = Rlgl.LoadVertexArray();

    public void Begin(Sun sun, int resolution, in Matrix4x4 view, int scene)
    {
        if (Size != resolution) Make(resolution);
        (Owner, View, Scene) = (sun, view, scene);
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
    }

    public void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableFramebuffer();
    }

    void Make(int resolution)
    {
        if (buffer != 0)
        {
            Rlgl.UnloadTexture(Texture);
            Rlgl.UnloadFramebuffer(buffer);
        }
        Size = resolution;
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(buffer);
        Texture = Rlgl.LoadTextureDepth(Size, Size, false);
        Rlgl.FramebufferAttach(buffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }
}
