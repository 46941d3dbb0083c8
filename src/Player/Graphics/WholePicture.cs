namespace Player.Graphics;

/// <summary>Runs the current program for every pixel of the target.</summary>
internal static unsafe class WholePicture
{
    private static uint _array;

    public static void Draw()
    {
        if (_array == 0)
        {
            uint array;
            Gl.GenVertexArrays(1, &array);
            _array = array;
        }
        Gl.BindVertexArray(_array);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }
}
