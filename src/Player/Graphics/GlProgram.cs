using System.Text;
using Engine;

namespace Player.Graphics;

/// <summary>A pair of shaders, read from the text files beside this class.</summary>
internal sealed unsafe class GlProgram : IDisposable
{
    private readonly uint _id;
    private readonly Dictionary<string, int> _places = [];

    /// <param name="defines">Names that the shaders ask for with <c>#ifdef</c>.</param>
    public GlProgram(string vertex, string fragment, params ReadOnlySpan<string> defines)
    {
        StringBuilder head = new("#version 330\n");
        foreach (string define in defines) head.Append("#define ").Append(define).Append('\n');
        _id = Gl.CreateProgram();
        uint first = Compile(Gl.VertexShader, head + Read(vertex), vertex);
        uint second = Compile(Gl.FragmentShader, head + Read(fragment), fragment);
        Gl.AttachShader(_id, first);
        Gl.AttachShader(_id, second);
        Gl.LinkProgram(_id);
        Gl.DeleteShader(first);
        Gl.DeleteShader(second);
        int linked, length;
        Gl.GetProgram(_id, Gl.LinkStatus, &linked);
        if (linked != 0) return;
        byte* message = stackalloc byte[2000];
        Gl.GetProgramInfoLog(_id, 2000, &length, message);
        string reason = Encoding.UTF8.GetString(message, length);
        throw new GraphicsException($"The graphics driver can not join {vertex} and {fragment}: {reason}");
    }

    public void Use() => Gl.UseProgram(_id);

    public void Set(string name, int value) => Gl.Uniform1I(PlaceOf(name), value);

    public void Set(string name, float x, float y = 0, float z = 0, float w = 0) => Gl.Uniform4F(PlaceOf(name), x, y, z, w);

    public void Set(string name, Vector3 value, float w = 0) => Set(name, value.X, value.Y, value.Z, w);

    public void Set(string name, in Matrix4 value)
    {
        // Our matrices stand row by row, OpenGL's column by column.
        fixed (Matrix4* first = &value) Gl.UniformMatrix4(PlaceOf(name), 1, 1, (float*)first);
    }

    private int PlaceOf(string name)
    {
        if (_places.TryGetValue(name, out int place)) return place;
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0')) return _places[name] = Gl.GetUniformLocation(_id, text);
    }

    private static uint Compile(uint kind, string source, string name)
    {
        uint shader = Gl.CreateShader(kind);
        byte[] bytes = Encoding.UTF8.GetBytes(source);
        int length = bytes.Length, compiled;
        fixed (byte* first = bytes)
        {
            byte* text = first;
            Gl.ShaderSource(shader, 1, &text, &length);
        }
        Gl.CompileShader(shader);
        Gl.GetShader(shader, Gl.CompileStatus, &compiled);
        if (compiled != 0) return shader;
        byte* message = stackalloc byte[2000];
        Gl.GetShaderInfoLog(shader, 2000, &length, message);
        throw new GraphicsException($"The graphics driver can not read {name}: {Encoding.UTF8.GetString(message, length)}");
    }

    private static string Read(string name)
    {
        using Stream stream = typeof(GlProgram).Assembly.GetManifestResourceStream("Shaders." + name)
            ?? throw new InvalidOperationException($"There is no shader {name}.");
        return WithIncluded(new StreamReader(stream).ReadToEnd());
    }

    private static string WithIncluded(string text)
    {
        int include = text.IndexOf("#include ", StringComparison.Ordinal);
        if (include < 0) return text;
        int end = text.IndexOf('\n', include);
        return text[..include] + Read(text[(include + 9)..end].Trim()) + WithIncluded(text[end..]);
    }

    public void Dispose() => Gl.DeleteProgram(_id);
}
