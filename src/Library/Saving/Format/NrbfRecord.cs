namespace Varrow;

/// <summary>What follows in the stream.</summary>
internal enum NrbfRecord : byte
{
    Header = 0,
    /// <summary>An object of a class that an earlier record describes.</summary>
    KnownClass = 1,
    SystemClass = 4,
    GameClass = 5,
    Text = 6,
    Array = 7,
    Number = 8,
    Reference = 9,
    Null = 10,
    End = 11,
    Library = 12,
    NumberArray = 15,
    ObjectArray = 16,
    TextArray = 17,
}

/// <summary>What a member or the items of an array can hold.</summary>
internal enum NrbfMember : byte { Number, Text, Object, SystemClass, GameClass, ObjectArray, TextArray, NumberArray }
