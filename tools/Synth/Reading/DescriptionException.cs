namespace Synth;

/// <summary>A mistake in a description; the message begins with its file and line.</summary>
internal sealed class DescriptionException(string file, int line, string mistake) : Exception($"{file}({line}): error: {mistake}");
