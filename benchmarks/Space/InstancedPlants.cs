using System.Numerics;
using Raylib_cs;
using Stage;

namespace Benchmarks;

/// A frame with 2,000 plants that are objects of their own, compared with the same drawn by raylib in a single call.
public sealed class InstancedPlants : IMeasure
{
    const int Count = 2000;
    /// Does the same as the engine's Plain shader, with the names that raylib expects.
    const string VertexShader = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec4 vertexColor; in mat4 instanceTransform;
        uniform mat4 mvp; out vec4 color; out vec2 uv;
        void main() { color = vertexColor; uv = vertexTexCoord; gl_Position = mvp * instanceTransform * vec4(vertexPosition, 1.0); }
        """;
    const string FragmentShader = """
        #version 330
        in vec4 color; in vec2 uv; uniform sampler2D texture0; uniform vec4 colDiffuse; out vec4 outColor;
        void main() { outColor = color * colDiffuse * texture(texture0, uv); }
        """;

    static readonly Vector3 eye = new(0, 8, 30);

    public string Name => "plants";
    public double Limit => 1.1;

    public double Ratio() => Studio.Draw(static () =>
    {
        Loop.Reset();
        var plant = Plant();
        Vector3[] places = [.. Enumerable.Range(0, Count).Select(static i => new Vector3(i % 50 - 25, 0, -i / 50))];
        var through = Through(plant, places);
        return SideBySide.Ratio(through, Straight(plant, places));
    }).GetAwaiter().GetResult();

    static Stage.Mesh Plant()
    {
        var mesh = new MeshBuilder();
        for (int i = 0; i < 8; i++) mesh.Box(new(0, i * 0.12f, 0), new(0.5f - i * 0.05f, 0.1f, 0.5f), Stage.Color.Black, Stage.Color.White);
        return mesh.Build("plant");
    }

    static Action Through(Stage.Mesh plant, Vector3[] places)
    {
        var paint = new Stage.Material("paint", Stage.Shader.Plain);
        foreach (var place in places)
        {
            var renderer = new SceneObject("plant") { LocalPosition = place }.Add<MeshRenderer>();
            (renderer.Mesh, renderer.SharedMaterial) = (plant, paint);
        }
        var camera = new SceneObject("camera") { LocalPosition = eye }.Add<Stage.Camera>();
        camera.Clear = CameraClear.Color;
        return static () =>
        {
            Window.StepHidden();
            SideBySide.FinishFrame();
        };
    }

    static unsafe Action Straight(Stage.Mesh plant, Vector3[] places)
    {
        var mesh = new Raylib_cs.Mesh(plant.VertexCount, plant.VertexCount / 3);
        mesh.AllocVertices();
        mesh.AllocTexCoords();
        mesh.AllocColors();
        for (int i = 0; i < plant.VertexCount; i++)
        {
            ((Vector3*)mesh.Vertices)[i] = plant.Vertices[i].Position;
            ((Vector2*)mesh.TexCoords)[i] = plant.Vertices[i].Texture;
            ((uint*)mesh.Colors)[i] = plant.Vertices[i].Color;
        }
        Raylib.UploadMesh(ref mesh, false);
        var shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader);
        shader.Locs[(int)ShaderLocationIndex.MatrixModel] = Raylib.GetShaderLocationAttrib(shader, "instanceTransform");
        var material = Raylib.LoadMaterialDefault();
        material.Shader = shader;
        Matrix4x4[] transforms = [.. places.Select(static place => Matrix4x4.Transpose(Matrix4x4.CreateTranslation(place)))];
        var camera = new Camera3D(eye, eye - Vector3.UnitZ, Vector3.UnitY, 60, CameraProjection.Perspective);
        return () =>
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            Raylib.BeginMode3D(camera);
            Rlgl.DisableBackfaceCulling();
            Raylib.DrawMeshInstanced(mesh, material, transforms, transforms.Length);
            Raylib.EndMode3D();
            Raylib.EndDrawing();
            SideBySide.FinishFrame();
        };
    }
}
