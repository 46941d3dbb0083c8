namespace KZRA.Core;

public static partial class MathUtils
{
    /// <summary>Steps through the values of an enumeration in ascending order. False, and the value itself, where there is none.</summary>
    public static bool ShiftEnum<T>(T val, int shift, bool loop, out T shifted) where T : struct, Enum
    {
        T[] values = EnumValues<T>.Ascending;
        shifted = val;
        int index = Array.IndexOf(values, val);
        if (index < 0) return false;
        index += shift;
        if (loop) index = Repeat(index, values.Length);
        if (index < 0 || index >= values.Length) return false;
        shifted = values[index];
        return true;
    }

    public static void ShiftEnum<T>(ref T val, int shift = 1, bool loop = false) where T : struct, Enum =>
        ShiftEnum(val, shift, loop, out val);

    public static bool GetNextEnum<T>(T val, bool loop, out T next) where T : struct, Enum => ShiftEnum(val, 1, loop, out next);

    public static bool GetPrevEnum<T>(T val, bool loop, out T next) where T : struct, Enum => ShiftEnum(val, -1, loop, out next);

    private static class EnumValues<T> where T : struct, Enum
    {
        public static readonly T[] Ascending = Arrange(Enum.GetValues<T>());

        /// <summary>The platform sorts negative values last. To sort again would compile 30 methods for each enumeration, which a frame notices.</summary>
        private static T[] Arrange(T[] values)
        {
            int negative = Array.FindIndex(values, static value => value.CompareTo(default(T)) < 0);
            return negative < 0 ? values : [.. values[negative..], .. values[..negative]];
        }
    }
}
