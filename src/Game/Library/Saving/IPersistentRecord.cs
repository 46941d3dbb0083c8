using System.Collections;

namespace Varrow;

/// <summary>Lets the serializer at the entries of any record.</summary>
internal interface IPersistentRecord
{
    IDictionary Entries { get; }

    /// <summary>With all that it holds.</summary>
    IPersistentRecord Copy();
}
