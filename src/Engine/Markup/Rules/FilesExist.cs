namespace Engine;

/// <summary>Fonts, pictures and the like must lie where they are said to.</summary>
public sealed class FilesExist : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredValue value in content.Values)
        {
            if (!value.Has<FileNameAttribute>() || value.Value is not string { Length: > 0 } file) continue;
            if (!File.Exists(ContentFolder.PlaceOf(file))) content.Complain(value.Owner, $"there is no file \"{file}\"");
        }
    }
}

/// <summary>The text names a file of the content folder, with its extension.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FileNameAttribute : Attribute;
