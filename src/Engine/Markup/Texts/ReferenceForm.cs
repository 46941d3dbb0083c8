namespace Engine;

/// <summary>The id of an object, a component or an asset.</summary>
internal sealed class ReferenceForm(Type type) : TextForm
{
    public override bool TryRead(FieldText from, out object? value) => from.Loading.References.TryFind(from, type, out value);
}
