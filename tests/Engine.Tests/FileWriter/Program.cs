// Writes one player's file again and again, with two contents by turns, until somebody ends the process. Where a run of the tests was
// broken off nobody does: then it ends by itself.
// Arguments: folder, file name (with "+" between them several that belong together), then for each content its letter and its length, as in "a70000".
using Valtena.Engine;

var files = new PlayerFiles(args[0]);
var contents = Array.ConvertAll(args[2..], static text =>
{
    var content = new byte[int.Parse(text.AsSpan(1))];
    Array.Fill(content, (byte)text[0]);
    return content;
});
var names = args[1].Split('+');
const int Longest = 60_000;
var start = Environment.TickCount64;
Console.WriteLine("ready");
for (var turn = 0; Environment.TickCount64 - start < Longest; turn++)
{
    foreach (var name in names[1..])
        files.WriteSoon(name, contents[turn % contents.Length]);
    if (!files.Write(names[0], contents[turn % contents.Length]))
        return 1;
}
return 0;
