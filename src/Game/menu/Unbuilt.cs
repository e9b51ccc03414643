// What others need of the menus and the saved records. Whoever builds it takes the line here away.

public partial class gameSystem
{
}
