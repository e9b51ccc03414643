// Writes one player's file for ever, with two contents by turns, until somebody ends the process.
// Arguments: folder, file name, then for each content its letter and its length, as in "a70000".
using Valtena.Engine;

var files = new PlayerFiles(args[0]);
var contents = Array.ConvertAll(args[2..], static text =>
{
    var content = new byte[int.Parse(text.AsSpan(1))];
    Array.Fill(content, (byte)text[0]);
    return content;
});
Console.WriteLine("ready");
for (var turn = 0; ; turn++)
    if (!files.Write(args[1], contents[turn % contents.Length]))
        return 1;
